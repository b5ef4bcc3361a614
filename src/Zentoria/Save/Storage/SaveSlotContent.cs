namespace Zentoria.Save.Storage;

/// <summary>A whole slot, to copy it in one piece. Paths are relative to the slot.</summary>
public sealed record SaveSlotContent(string SlotName, IReadOnlyList<SaveSlotFile> Files, IReadOnlyList<string> EmptyFolders);

public sealed record SaveSlotFile(string Path, byte[] Bytes, DateTime LastWriteTime);
