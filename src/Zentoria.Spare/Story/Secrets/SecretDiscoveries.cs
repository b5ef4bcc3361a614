/*
 * Narrows the stream of discovered keys to one secret and drops the key.
 */
namespace Zentoria.Story.Secrets;

static class SecretDiscoveries
{
    public static Observable<Unit> Discovery(this SecretsSavedDataHolder secrets, SecretData secret) =>
        secrets.OnSecretDiscovered.Where(x => x == secret.Key).AsUnitObservable();
}
