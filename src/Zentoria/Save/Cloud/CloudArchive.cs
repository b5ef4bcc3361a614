/*
 * Turns a save slot into a single byte array and back. FromSlotContent and Pack lead out; Unpack
 * and ToSlotContent lead back in. Unpack first reads the bytes into raw entries within the size
 * limits, then FromRawEntries checks their paths and builds the archive. Inside it paths are
 * relative to the root folder, whose name is added by Pack and cut off again by Unpack.
 */
using System.IO.Compression;
using Zentoria.Save.Storage;

namespace Zentoria.Save.Cloud;

/// <param name="Path">Inside the slot, with "/" between folders.</param>
/// <param name="LastWriteTime">Local time of the device that wrote it.</param>
public sealed record CloudArchiveEntry(string Path, byte[] Bytes, DateTime LastWriteTime);

/// <summary>
/// A save slot as the cloud keeps it: its files and empty folders below one folder with the slot's name, zipped, then gzipped.
/// What comes back from there is not trusted: no path may leave the slot, and a small file must not grow without end.
/// </summary>
public sealed class CloudArchive
{
    /// <summary>
    /// 64 MB, or 67,108,864 bytes. It holds twice: for the zip that comes out of the gzip, and for
    /// the sum of the files inside that zip.
    /// </summary>
    public const int MaxBytes = 64 << 20;
    public const int MaxEntries = 10_000;

    static readonly DateTime MinZipDate = new(1980, 1, 1);

    readonly List<CloudArchiveEntry> entries = [];
    readonly List<string> emptyDirectories = [];

    public CloudArchive(string rootFolderName)
    {
        if (string.IsNullOrEmpty(rootFolderName)) throw new ArgumentException("Root folder name cannot be null or empty.", nameof(rootFolderName));
        RootFolderName = rootFolderName;
    }

    public string RootFolderName { get; }

    /// <summary>
    /// Setting and finding both go through here, so "\a\b" and "a/b" mean the same entry.
    /// </summary>
    public static string NormalizePath(string path) => path.Replace('\\', '/').TrimStart('/');

    public static CloudArchive FromSlotContent(SaveSlotContent content)
    {
        var archive = new CloudArchive(content.SlotName);
        foreach (var file in content.Files) archive.SetEntry(file.Path, file.Bytes, file.LastWriteTime);
        archive.emptyDirectories.AddRange(content.EmptyFolders);
        return archive;
    }

    public SaveSlotContent ToSlotContent() =>
        new(RootFolderName, [.. entries.Select(static x => new SaveSlotFile(x.Path, x.Bytes, x.LastWriteTime))], [.. emptyDirectories]);

    public void SetEntry(string path, byte[]? bytes, DateTime lastWriteTime)
    {
        path = NormalizePath(path);
        // One entry for each path: the last one set wins and moves to the end. Case counts in the
        // comparison.
        entries.RemoveAll(x => x.Path == path);
        entries.Add(new CloudArchiveEntry(path, bytes ?? [], lastWriteTime));
    }

    public bool TryGetEntry(string path, out CloudArchiveEntry? entry)
    {
        path = NormalizePath(path);
        entry = entries.Find(x => x.Path == path);
        return entry is not null;
    }

    public byte[]? GetEntryBytes(string path) => TryGetEntry(path, out var entry) ? entry!.Bytes : null;

    public byte[] Pack()
    {
        var zipped = new MemoryStream();
        using (var zip = new ZipArchive(zipped, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var entry in entries)
            {
                var written = zip.CreateEntry($"{RootFolderName}/{entry.Path}", CompressionLevel.Optimal);
                // Must come before Open: a zip being created refuses a new time once the entry is
                // being written.
                written.LastWriteTime = ClampToZipDate(entry.LastWriteTime);
                using var stream = written.Open();
                stream.Write(entry.Bytes);
            }
            foreach (var folder in emptyDirectories) zip.CreateEntry($"{RootFolderName}/{folder}/");
            // An empty slot still needs its root folder in the zip, or Unpack would find no folder
            // and throw.
            if (entries.Count == 0 && emptyDirectories.Count == 0) zip.CreateEntry(RootFolderName + "/");
        }
        var packed = new MemoryStream();
        // The zip is complete only after its using block, which writes the directory at the end.
        // GetBuffer may be longer than the content, hence the cut at Length. The gzip too must be
        // closed before ToArray, or its last bytes would be missing.
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(zipped.GetBuffer().AsSpan(0, (int)zipped.Length));
        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are damaged, too large once unpacked, or lead out of the slot.</exception>
    public static CloudArchive Unpack(byte[] gzipBytes)
    {
        ArgumentNullException.ThrowIfNull(gzipBytes);
        if (gzipBytes.Length == 0) throw new InvalidDataException("The cloud archive is empty.");
        return FromRawEntries(ReadRawEntries(gzipBytes));
    }

    static List<RawEntry> ReadRawEntries(byte[] gzipBytes)
    {
        try
        {
            using var gzip = new GZipStream(new MemoryStream(gzipBytes), CompressionMode.Decompress);
            return ReadEntriesFromCentralDirectory(new MemoryStream(ReadAll(gzip, MaxBytes)));
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            throw new InvalidDataException("Corrupted cloud archive: " + error.Message, error);
        }
    }

    static List<RawEntry> ReadEntriesFromCentralDirectory(Stream zipped)
    {
        using var zip = new ZipArchive(zipped, ZipArchiveMode.Read);
        if (zip.Entries.Count > MaxEntries)
            throw new InvalidDataException($"The cloud archive holds {zip.Entries.Count} files; a journey has no more than {MaxEntries}.");
        var raw = new List<RawEntry>();
        // Shared by all the files: after one of 60 MB, the others have 4 MB left together.
        var room = MaxBytes;
        foreach (var entry in zip.Entries)
        {
            if (entry.FullName.EndsWith('/') || entry.FullName.EndsWith('\\'))
            {
                raw.Add(new RawEntry(entry.FullName, null, default));
                continue;
            }
            using var stream = entry.Open();
            var bytes = ReadAll(stream, room);
            room -= bytes.Length;
            raw.Add(new RawEntry(entry.FullName, bytes, entry.LastWriteTime.DateTime));
        }
        return raw;
    }

    static CloudArchive FromRawEntries(IEnumerable<RawEntry> rawEntries)
    {
        CloudArchive? archive = null;
        foreach (var raw in rawEntries)
        {
            var name = raw.FullName.Replace('\\', '/');
            var slash = name.IndexOf('/');
            // Skips what lies in no folder: "a.txt" gives -1 and "/a.txt" gives 0. The first
            // folder found names the archive, and entries below another one are left out. So
            // "slot/a/b.json" gives the root "slot" and the path "a/b.json".
            if (slash <= 0) continue;
            archive ??= new CloudArchive(name[..slash]);
            if (name[..slash] != archive.RootFolderName) continue;
            var path = name[(slash + 1)..].TrimEnd('/');
            if (path == "") continue;
            // Checked after the trailing slash is gone, since an empty part is refused: "a//b"
            // fails, while the folder "a/" arrives as "a". One bad path rejects the whole archive.
            if (!IsSafeRelativePath(path)) throw new InvalidDataException("Invalid entry path in the archive: " + raw.FullName);
            if (raw.IsDirectory) archive.emptyDirectories.Add(path);
            else archive.SetEntry(path, raw.Bytes, raw.LastWriteTime);
        }
        return archive ?? throw new InvalidDataException("No folder found inside the archive.");
    }

    static bool IsSafeRelativePath(string path) => !Path.IsPathRooted(path) && path.Split('/').All(static x => x is not (".." or "." or ""));

    /// <summary>
    /// Zip knows only the years 1980 to 2107, and setting another throws, so such a time becomes
    /// the first of January 1980.
    /// </summary>
    static DateTimeOffset ClampToZipDate(DateTime dateTime) =>
        DateTime.SpecifyKind(dateTime.Year is >= 1980 and <= 2107 ? dateTime : MinZipDate, DateTimeKind.Unspecified);

    static byte[] ReadAll(Stream stream, int maxBytes)
    {
        var all = new MemoryStream();
        var buffer = new byte[81920];
        while (stream.Read(buffer) is > 0 and var count)
        {
            // Counted while reading, before the block is kept, so memory stays bounded whatever
            // size the stream claims. The message names the whole limit, though maxBytes may be
            // only what is left of it.
            if (all.Length + count > maxBytes)
                throw new InvalidDataException($"The cloud archive is larger than {MaxBytes >> 20} MB once unpacked; no journey is.");
            all.Write(buffer, 0, count);
        }
        return all.ToArray();
    }

    sealed record RawEntry(string FullName, byte[]? Bytes, DateTime LastWriteTime)
    {
        /// <summary>
        /// A file of no length has an empty array, not null, and so stays a file.
        /// </summary>
        public bool IsDirectory => Bytes is null;
    }
}
