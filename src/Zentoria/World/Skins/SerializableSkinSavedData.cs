using SkiaSharp;

namespace Zentoria.World.Skins;

/// <summary>A skin as it is saved and sent.</summary>
public sealed class SerializableSkinSavedData
{
    [Authored] public SerializableSkinElementSavedData[] Skins = [];
}

public sealed class SerializableSkinElementSavedData
{
    [Authored] public string Key = "";
    [Authored] public SKColorF Color = SKColors.White;
}

public static class CharacterSkinExtensions
{
    /// <summary>Layers without an element are left out: they came from keys the game no longer knows.</summary>
    public static SerializableSkinSavedData ToSerializableData(this CharacterSkin skin) => new()
    {
        Skins = [.. skin.SkinElements.Where(static x => x.GetSkin() != null)
            .Select(static x => new SerializableSkinElementSavedData { Key = x.GetSkin()!.Key, Color = x.Color })],
    };
}
