import { create, type AxiosResponse } from 'axios';

const externo = create({ timeout: 15_000 });

/** Asks a server that isn't the back office: nothing of the session goes there, and no log sees the address. */
export const pedirExterno = <T>(
  baseURL: string,
  url: string,
  params: Record<string, string>,
): Promise<AxiosResponse<T>> => externo.get<T>(url, { baseURL, params });
