namespace Zentoria.Toolkit.Platforms;

/// <summary>
/// A platform that keeps saves by itself, for each player account. A build for one adds it to the app's services; without it
/// the saves are files on this device.
/// </summary>
public interface IPlatformToolkit
{
    bool HasAccounts { get; }
    bool HasPrimaryAccount { get; }
    /// <summary>Whether the player may be left without an account.</summary>
    bool HasLimitedPrimaryAccountEstablishment { get; }
    /// <summary>The saves that belong to no account; nothing where saving needs one.</summary>
    IPlatformSavingSystem? LocalSaving { get; }
    Observable<(IPlatformAccount Account, bool IsSignedIn)> AccountChanged { get; }

    Task Initialize();
    Task<IPlatformAccount> EstablishPrimaryAccount();
}

public interface IPlatformAccount
{
    Task<IPlatformSavingSystem> GetSavingSystem();
}

/// <summary>Saves with a name, each a few files that change together. Names know a to z, 0 to 9 and "-".</summary>
public interface IPlatformSavingSystem
{
    Task<IReadOnlyList<string>> GetSaveNames();
    Task<IPlatformReadableSave> OpenForReading(string save);
    /// <summary>Opens a save to change it, and makes it when there is none.</summary>
    Task<IPlatformWritableSave> OpenForWriting(string save);
    Task Delete(string save);
}

public interface IPlatformReadableSave : IAsyncDisposable
{
    Task<IReadOnlyList<string>> GetFileNames();
    Task<byte[]> Read(string file);
}

/// <summary>A save that is being changed. Disposed without a commit, it stays as it was.</summary>
public interface IPlatformWritableSave : IAsyncDisposable
{
    Task Write(string file, byte[] bytes);
    Task Delete(string file);
    Task Commit();
}

public enum PlatformErrorKind { Other, UserRefusal, TemporarilyUnavailable, InvalidAccount, InvalidSystem, NotEnoughSpace }

public sealed class PlatformToolkitException(PlatformErrorKind kind, string message) : Exception(message)
{
    public PlatformErrorKind Kind => kind;
}
