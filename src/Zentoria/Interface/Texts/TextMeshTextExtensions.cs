using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts;

/// <summary>Questions about a text as it is laid out.</summary>
public static class TextMeshTextExtensions
{
    /// <summary>Counts the drawn characters: no white space, nothing beyond the limit or on other pages.</summary>
    public static int GetVisibleCharacterCount(this Text text)
    {
        var count = 0;
        foreach (ref readonly var character in text.Layout.Characters)
            if (character.IsVisible) count++;
        return count;
    }

    /// <summary>Whether the character can be seen, with the opacity that an animation gave it.</summary>
    public static bool IsCharacterMeshVisible(this Text text, int index)
    {
        var layout = text.Layout;
        return index < layout.Characters.Length && layout.Characters[index] is { IsVisible: true } character
            && layout.Mesh.Colors[character.VertexIndex].Alpha != 0;
    }

    public static int TotalPages(this Text text) => text.IsPaged() ? text.PageCount : 1;

    public static int CurrentPage(this Text text) => text.IsPaged() ? Math.Min(text.Page, text.PageCount) : 1;

    public static int CurrentPageIndex(this Text text) => text.CurrentPage() - 1;

    public static TextPage CurrentPageInfo(this Text text) => text.Layout.Pages[text.CurrentPageIndex()];

    public static bool HasOnlyOnePage(this Text text) => text.TotalPages() == 1;

    public static bool IsLastPage(this Text text) => text.CurrentPage() >= text.TotalPages();

    public static bool IsFirstPage(this Text text) => text.CurrentPage() < 2;

    static bool IsPaged(this Text text) => text.Overflow == TextOverflow.Page;
}
