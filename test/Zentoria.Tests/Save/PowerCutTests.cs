using Xunit;
using Zentoria.Engine.Storage;
using Zentoria.Online.Accounts;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Save;

public class PowerCutTests
{
    static readonly SaveSlotContent fromElsewhere =
        new("main", [new SaveSlotFile("playerName.data", "eyJOIjoi44KG44GNIn0="u8.ToArray(), new DateTime(2024, 1, 1)),
            new SaveSlotFile("D/d_0.data", [1], default)], ["empty"]);

    static readonly Dictionary<string, Action<SaveGame>> deeds = new()
    {
        ["save"] = static game => game.Get<CharacterNameSavedDataHolder>("saves/playerName").ChangeName("new"),
        ["delete"] = static game => game.Manager.DeleteSave("main"),
        ["replace"] = static game => SaveStorage.Current.ReplaceSaveSlotContent("main", fromElsewhere),
        ["new game"] = static game => game.Manager.StartNewGame()
    };

    /// <summary>The machine dies before the first change on the disk, after it, after the second, and so on until all is done.</summary>
    [Theory]
    [InlineData("save", 2)]
    [InlineData("delete", 2)]
    [InlineData("replace", 2)]
    [InlineData("new game", 1)]
    public void EveryStartFindsTheOldStateOrTheNew(string deed, int states)
    {
        Faults.Allow(DyingFiles.Error);
        var seen = new HashSet<string>();
        var isDone = false;
        for (var changes = 0; !isDone; changes++)
        {
            var disk = new MemoryFiles();
            using (var first = new SaveGame(disk))
            {
                first.Manager.LoadSaveSlot("main");
                first.Get<CharacterNameSavedDataHolder>("saves/playerName").ChangeName("old");
                first.Get<PlayerIdSavedData>("saves/playerId").Id = "1";
                first.Get<PlayerIdSavedData>("saves/playerId").Save();
                first.Get<BackEndCredentialSaveDataHolder>("saves/account").SetCustomId("1");
                first.Get<BackEndCredentialSaveDataHolder>("saves/account").Save();
            }

            var files = new DyingFiles(disk);
            using (var game = new SaveGame(files))
            {
                game.Manager.LoadSaveSlot("main");
                files.ChangesLeft = changes;
                try
                {
                    deeds[deed](game);
                }
                catch (IOException) when (files.IsDead)
                {
                    // So it is with the dead.
                }
                isDone = !files.IsDead;
            }

            using var next = new SaveGame(disk);
            seen.Add(Describe("main"));
            next.Manager.Load();
            Assert.Empty(next.LoadErrors);
            Assert.True(next.Manager.DataLoadedAtLeastOnce);
            Assert.DoesNotContain(disk.ListFolders(disk.DataFolder), static x => x != SaveGame.Root);
        }
        Assert.Equal(states, seen.Count);
    }

    static string Describe(string slot) => SaveStorage.Current.ReadSaveSlotContent(slot) is not { } content ? "none"
        : string.Join('\n',
            content.Files.Where(static x => x.Path != LastGoodSlot.Archive).Select(static x => $"{x.Path} {Convert.ToHexString(x.Bytes)}")
                .Concat(content.EmptyFolders));
}
