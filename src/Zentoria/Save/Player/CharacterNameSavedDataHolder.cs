/*
 * Holds a name as a one-field JSON record. ChangeName sets it, tells subscribers and saves, all in
 * one call, whereas ClearContent and Load set it silently, so OnNameChanged does not fire for a
 * loaded name.
 */
using Zentoria.Save.Holders;

namespace Zentoria.Save.Player;

public sealed class SerializableCharacterNameSavedData
{
    [Authored] public string? N = "";
}

/// <summary>The name of one character, which the player may choose.</summary>
public sealed class CharacterNameSavedDataHolder : JsonBasedSaveData<SerializableCharacterNameSavedData>
{
    readonly Subject<string> onNameChanged = new();

    public string CharacterName { get; private set; } = "";
    public string DefaultName => GetDefaultValue().N ?? "";

    /// <summary>Told before the name is written.</summary>
    public Observable<string> OnNameChanged => onNameChanged;

    public void ChangeName(string name)
    {
        // Set before the notification, so a subscriber that reads CharacterName already gets the
        // new name.
        CharacterName = name;
        onNameChanged.OnNext(name);
        Save();
    }

    /// <summary>The name in any slot.</summary>
    public string ReadName(string slot, string fallback) => ReadData(slot)?.N is { Length: > 0 } name ? name : fallback;

    protected override void ClearContent() => CharacterName = "";

    protected override void Load(SerializableCharacterNameSavedData record) => CharacterName = record.N ?? "";

    protected override SerializableCharacterNameSavedData ToSerializableData() => new() { N = CharacterName };
}
