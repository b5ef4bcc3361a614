/*
 * Plays a stretch of the journey while each change to its files is recorded, then repeats the
 * changes one at a time on a copy and reads the save slot after each, as if the power had failed
 * there. A cut inside a frame must read either as the state before that frame or as the state
 * after it. The recorder has to wrap the journey's files before the game continues, and the totals
 * noted once per frame tell which changes belong together.
 */
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Storage;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Road;

/// <summary>The power may fail between any two writes.</summary>
public sealed class CutTests
{
    readonly Journey journey = new();

    [Fact]
    public void WhateverTheMomentTheJourneyIsAsItWasBetweenTwoFrames()
    {
        journey.Begin("konpira", static () => Journey.Do("planeToJapan", "lostLuggage", "firstRoom", "ritsurin"));
        var disk = new RecordedFiles(journey.Files);
        var before = Copy(journey.Files);
        var ends = new List<int>();
        journey.Files = disk;
        using (var game = journey.Continue())
        {
            // The test itself changes this between two frames.
            GameOptions.Instance.SkipLessons.Value = true;
            // Drops the changes of the start and copies the files right after, so that this copy
            // plus the first n recorded changes gives the files as they were after n changes.
            disk.Changes.Clear();
            before = Copy(disk);
            // Notes the running total once per frame: 3, 3, 5 means three changes, then none, then
            // two.
            using var _ = game.App.Steps.Add(FramePhase.DrawInterface, () => ends.Add(disk.Changes.Count));
            var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
            road.Play("walkingStick", "fullHouse");
            Assert.Empty(road.Troubles);
            disk.Changes.RemoveRange(ends[^1], disk.Changes.Count - ends[^1]);
        }

        using var next = new TestGame("empty");
        var (frame, together) = (0, 0);
        var last = StateAfterRestart(before, next.App);
        var cut = new List<string>();
        foreach (var end in ends.Distinct())
        {
            // Stops one short of the end, because the last change completes the frame. With a
            // first total of 3, changes 0 and 1 are cuts and change 2 leads to the new state.
            for (; frame < end - 1; frame++)
            {
                disk.Changes[frame](before);
                cut.Add(StateAfterRestart(before, next.App));
            }
            // Nothing is left to apply when the first total is 0.
            if (frame < end) disk.Changes[frame++](before);
            var now = StateAfterRestart(before, next.App);
            Assert.All(cut, x => Assert.True(x == last || x == now, $"A cut left something between two frames:\n{x}\nnot\n{last}\nnor\n{now}"));
            if (cut.Count > 0) together++;
            cut.Clear();
            last = now;
        }
        // Only frames with at least two changes can be cut in the middle, so a run with few of
        // them would prove little.
        Assert.True(together > 10, $"Only {together} frames wrote more than one file.");
    }

    static MemoryFiles Copy(IFiles files)
    {
        var copy = new MemoryFiles();
        foreach (var file in files.ListFiles(files.DataFolder, withSubfolders: true)) copy.Write(file, files.Read(file));
        return copy;
    }

    /// <summary>
    /// Reads from a fresh copy, so that anything written while reading cannot alter the files on
    /// which the replay goes on.
    /// </summary>
    static string StateAfterRestart(IFiles files, App app)
    {
        var copy = Copy(files);
        using var _ = app.Enter();
        app.Services.Add<IFiles>(copy);
        // Sorting by path makes two states comparable as text, whatever order the files come in.
        return string.Join('\n', new FileSystemSaveStorage().ReadSaveSlotContent(Journey.Slot)!.Files.OrderBy(static x => x.Path, StringComparer.Ordinal)
            .Select(static x => $"{x.Path} {Convert.ToHexString(System.Security.Cryptography.SHA1.HashData(x.Bytes))[..8]}"));
    }

    /// <summary>Remembers each change, to make them again one by one.</summary>
    sealed class RecordedFiles(IFiles inner) : IFiles
    {
        public List<Action<IFiles>> Changes { get; } = [];

        public string DataFolder => inner.DataFolder;
        public string? DocumentsFolder => inner.DocumentsFolder;

        public bool FileExists(string path) => inner.FileExists(path);
        public bool FolderExists(string path) => inner.FolderExists(path);
        public byte[]? Read(string path) => inner.Read(path);
        public IReadOnlyList<string> ListFiles(string folder, bool withSubfolders = false) => inner.ListFiles(folder, withSubfolders);
        public IReadOnlyList<string> ListFolders(string folder, bool withSubfolders = false) => inner.ListFolders(folder, withSubfolders);
        public DateTime GetLastWriteTime(string path) => inner.GetLastWriteTime(path);

        public void Write(string path, ReadOnlySpan<byte> content, bool toDisk = true)
        {
            // A span cannot be captured by the lambda, and the replay needs the bytes long after
            // this call.
            var bytes = content.ToArray();
            Change(x => x.Write(path, bytes, toDisk));
        }

        public void Copy(string path, string target) => Change(x => x.Copy(path, target));
        public void Delete(string path) => Change(x => x.Delete(path));
        public void CreateFolder(string path) => Change(x => x.CreateFolder(path));
        public void MoveFolder(string path, string target) => Change(x => x.MoveFolder(path, target));
        public void DeleteFolder(string path) => Change(x => x.DeleteFolder(path));
        public void SetLastWriteTime(string path, DateTime time) => Change(x => x.SetLastWriteTime(path, time));

        /// <summary>
        /// A change takes its target as a parameter, so the same one can run on other files later.
        /// One that throws is not recorded.
        /// </summary>
        void Change(Action<IFiles> change)
        {
            change(inner);
            Changes.Add(change);
        }
    }
}
