import { Component, createRef, type ComponentType } from 'react';

/** What a window is opened with: its own inputs, and one that all have. */
type Configs<C> = C & {
  /** Runs once the window has closed, however that came about, or when it could not open. */
  aoFechar?: () => void;
  grupo?: string;
};

export interface PropsDaJanela<C> {
  visivel: boolean;
  configs: C;
  fechar: () => void;
}

interface Estado<C> {
  visivel: boolean;
  /** Kept after closing, so that the content stays while it fades out. */
  configs?: Configs<C>;
}

/**
 * A window that exists once in the running application. The root component mounts it
 * (`<Dialogo ref={Dialogo.getInstance()} />`), everyone else calls `abrir` and `fechar`.
 * What is opened while it is shown is dropped, not queued, unless both belong to the same group: then it takes its place.
 */
export function sobreposicao<C extends object>(Janela: ComponentType<PropsDaJanela<C>>) {
  return class Sobreposicao extends Component<object, Estado<C>> {
    static instance = createRef<Sobreposicao>();
    static getInstance = () => Sobreposicao.instance;

    static abrir(configs: Configs<C>): void {
      const montada = Sobreposicao.instance.current;
      if (montada) montada.abrir(configs);
      else configs.aoFechar?.();
    }

    static estaAberta(): boolean {
      return Boolean(Sobreposicao.instance.current?.emCena);
    }

    /** For how many ms it could have been opened: none while it is shown or not mounted. */
    static livreHa(): number {
      const montada = Sobreposicao.instance.current;
      return montada && !montada.emCena ? performance.now() - montada.fechadaEm : 0;
    }

    static fechar(): void {
      Sobreposicao.instance.current?.fechar();
    }

    override state: Estado<C> = { visivel: false };
    emCena?: Configs<C>;
    fechadaEm = -Infinity;

    abrir(configs: Configs<C>): void {
      const aberta = this.emCena;
      if (aberta && (!configs.grupo || configs.grupo !== aberta.grupo)) {
        configs.aoFechar?.();
        return;
      }
      this.emCena = configs;
      this.setState({ visivel: true, configs });
      aberta?.aoFechar?.();
    }

    fechar = (): void => {
      const fechada = this.emCena;
      if (!fechada) return;
      this.emCena = undefined;
      this.fechadaEm = performance.now();
      this.setState({ visivel: false });
      fechada.aoFechar?.();
    };

    override render() {
      const { visivel, configs } = this.state;
      if (!configs) return null;
      // Work that ends late must not close what was opened since.
      const fechar = () => {
        if (this.emCena === configs) this.fechar();
      };
      return <Janela visivel={visivel} configs={configs} fechar={fechar} />;
    }
  };
}
