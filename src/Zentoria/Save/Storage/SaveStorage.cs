using Zentoria.Save.Holders;

namespace Zentoria.Save.Storage;

/// <summary>The storage in use. It can change while the game runs, so ask for it at each operation.</summary>
public static class SaveStorage
{
    static readonly AppLocal<State> state = new(static () => new State());

    public static ISaveStorage DefaultStorage => state.Value.Default;
    public static ISaveStorage Current => state.Value.Current;
    public static bool IsReady => Current.IsReady;
    public static Observable<ISaveStorage> OnChanged => state.Value.Changed;

    /// <summary>Without a storage the default one comes back.</summary>
    public static void SetCurrent(ISaveStorage? storage)
    {
        SaveFrame.Instance.WriteNow();
        state.Value.Current = storage ?? DefaultStorage;
        state.Value.Changed.OnNext(Current);
    }

    sealed class State
    {
        public readonly ISaveStorage Default = new FileSystemSaveStorage();
        public readonly Subject<ISaveStorage> Changed = new();
        public ISaveStorage Current;

        public State() => Current = Default;
    }
}
