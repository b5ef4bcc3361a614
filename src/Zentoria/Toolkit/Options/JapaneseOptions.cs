namespace Zentoria.Toolkit.Options;

public sealed class JapaneseOptions : AppWide<JapaneseOptions>
{
    /// <summary>Whether tapping a kana key again steps through its row.</summary>
    public readonly BoolOption AllowFlickKeyboardMultiTaping = new("AllowFlickKeyboardMultiTaping", true);
}
