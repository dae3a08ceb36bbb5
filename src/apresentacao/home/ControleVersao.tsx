import { Dialogo } from '@/componentes/Dialogo';
import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import { PaginaDownload } from '@/componentes/PaginaDownload';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicControleVersao, NOME_INSTALADOR } from '@/services/acesso/controleVersao';

/** The crew may have gone elsewhere meanwhile: there the button only closes the dialog. */
const voltarDaqui = () => {
  if (navegacaoRaiz.getCurrentRoute()?.name === 'ControleVersao') navegacaoRaiz.goBack();
};

const concluir = () =>
  Dialogo.abrir({
    tipo: EnumTipoDialogo.Dialogo,
    titulo: 'Download concluído',
    mensagem: `Download do arquivo ${NOME_INSTALADOR} concluído.\nPor favor, acesse a pasta de download e toque no arquivo para instalar`,
    acaoPrincipal: { descricao: 'Voltar', acao: voltarDaqui },
  });

/** Fetches the installer of a new version. The crew installs it by a tap on the file. */
export function ControleVersao() {
  const { voltar } = useNavegacao();
  return (
    <PaginaDownload
      baixar={progresso => getAplicControleVersao().downloadVersao(progresso)}
      aoConcluir={concluir}
      saida={{ descricao: 'Voltar', acao: voltar }}
    />
  );
}
