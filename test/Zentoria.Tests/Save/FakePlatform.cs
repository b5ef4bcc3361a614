using R3;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Tests.Save;

/// <summary>A platform with accounts, whose saves outlive the game.</summary>
sealed class FakePlatform : IPlatformToolkit
{
    public bool HasAccounts { get; init; } = true;
    public bool HasPrimaryAccount => HasAccounts;
    public bool HasLimitedPrimaryAccountEstablishment => LocalSaving is not null;
    public IPlatformSavingSystem? LocalSaving { get; init; }
    public Subject<(IPlatformAccount, bool)> Changes { get; } = new();
    public Observable<(IPlatformAccount Account, bool IsSignedIn)> AccountChanged => Changes;
    /// <summary>Nobody: the player refuses.</summary>
    public FakeAccount? Player { get; set; }

    public Task Initialize() => Task.CompletedTask;

    public Task<IPlatformAccount> EstablishPrimaryAccount() => Player is { } player
        ? Task.FromResult<IPlatformAccount>(player)
        : Task.FromException<IPlatformAccount>(new PlatformToolkitException(PlatformErrorKind.UserRefusal, "Nobody wants to play."));
}

sealed class FakeAccount : IPlatformAccount
{
    public FakeSavingSystem Saves { get; } = new();
    public int Asked { get; private set; }

    public Task<IPlatformSavingSystem> GetSavingSystem()
    {
        Asked++;
        return Task.FromResult<IPlatformSavingSystem>(Saves);
    }
}

sealed class FakeSavingSystem : IPlatformSavingSystem
{
    public Dictionary<string, Dictionary<string, byte[]>> Saves { get; } = [];
    /// <summary>What the next commits fail with.</summary>
    public Queue<PlatformErrorKind> Failures { get; } = [];
    /// <summary>Runs while a commit is under way.</summary>
    public Action? DuringCommit { get; set; }

    public Task<IReadOnlyList<string>> GetSaveNames() => Task.FromResult<IReadOnlyList<string>>([.. Saves.Keys]);

    public Task<IPlatformReadableSave> OpenForReading(string save) => Task.FromResult<IPlatformReadableSave>(new Handle(this, save));

    public Task<IPlatformWritableSave> OpenForWriting(string save) => Task.FromResult<IPlatformWritableSave>(new Handle(this, save));

    public Task Delete(string save)
    {
        Saves.Remove(save);
        return Task.CompletedTask;
    }

    sealed class Handle(FakeSavingSystem system, string save) : IPlatformReadableSave, IPlatformWritableSave
    {
        readonly Dictionary<string, byte[]> files = new(system.Saves.GetValueOrDefault(save) ?? []);

        public Task<IReadOnlyList<string>> GetFileNames() => Task.FromResult<IReadOnlyList<string>>([.. files.Keys]);

        public Task<byte[]> Read(string file) => Task.FromResult(files[file]);

        public Task Write(string file, byte[] bytes)
        {
            files[file] = bytes;
            return Task.CompletedTask;
        }

        public Task Delete(string file)
        {
            if (!files.Remove(file)) throw new InvalidOperationException($"{save} has no {file}.");
            return Task.CompletedTask;
        }

        public Task Commit()
        {
            system.DuringCommit?.Invoke();
            if (system.Failures.TryDequeue(out var kind)) throw new PlatformToolkitException(kind, kind.ToString());
            system.Saves[save] = files;
            return Task.CompletedTask;
        }

        public ValueTask DisposeAsync() => ValueTask.CompletedTask;
    }
}
