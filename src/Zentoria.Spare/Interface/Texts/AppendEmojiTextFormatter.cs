using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Texts;

public sealed class AppendEmojiTextFormatter : TextFormatter
{
    [Authored] string _emojiName = "";
    [Authored] float _verticalOffset = 0;
    [Authored] float _size = 1;
    [Authored] float _spacing = 0;

    public override string ProcessString(string originalString) =>
        originalString + SpriteUtils.GetSprite(_emojiName).Space(_spacing, true).Size(_size).VOffset(_verticalOffset);
}
