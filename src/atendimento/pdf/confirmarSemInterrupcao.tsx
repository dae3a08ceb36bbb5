import { perguntar } from '@/componentes/perguntar';
import { EnumTipoDialogo } from '@/enums';

const SEM_INTERRUPCAO =
  'A opção interrupção de fornecimento foi desmarcada, com essa ação o serviço será concluído automaticamente sem revisão do operador no ZEL.\nDeseja continuar?';

/** Without an interruption nobody in the back office looks at the service again. */
export const confirmarSemInterrupcao = () => perguntar(SEM_INTERRUPCAO, { tipo: EnumTipoDialogo.Erro });
