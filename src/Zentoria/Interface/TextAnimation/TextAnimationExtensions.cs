using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.TextAnimation;

public static class TextAnimationExtensions
{
    /// <summary>Moves a range of characters as it stands at this moment.</summary>
    public static void Animate(this Text text, ITextAnimation animation, int startCharIndex, int endCharIndex)
    {
        var layout = text.Layout;
        var total = text.GetVisibleCharacterCount();
        var time = (float)App.Current.Time.Time;
        var words = layout.Words;
        var wordIndex = 0;
        for (var i = startCharIndex; i <= endCharIndex && i < layout.Characters.Length; i++)
        {
            ref readonly var character = ref layout.Characters[i];
            if (!character.IsVisible) continue;
            while (wordIndex < words.Length - 1 && i >= words[wordIndex + 1].FirstCharacter) wordIndex++;
            for (var k = 0; k < 4; k++)
                animation.Animation(character.VertexIndex + k, time, wordIndex, character, layout.Mesh.Vertices, layout.Mesh.Colors, total, layout,
                    startCharIndex, endCharIndex);
        }
        text.RefreshMeshGraphicData();
    }

    /// <summary>The nearest drawn character from this place on, or back from it; an empty one when there is none.</summary>
    public static TextCharacter GetClosestVisibleCharacter(this TextLayout layout, int index, bool after)
    {
        var characters = layout.Characters;
        for (var i = index; after ? i < characters.Length : i > 0; i += after ? 1 : -1)
            if (i < characters.Length && characters[i].IsVisible) return characters[i];
        return default;
    }

    /// <summary>Shows what was written into the text's vertices and colours.</summary>
    public static void RefreshMeshGraphicData(this Text text) => text.Layout.Push();
}
