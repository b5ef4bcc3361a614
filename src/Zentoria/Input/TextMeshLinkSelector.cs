using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Text;

namespace Zentoria.Input;

/// <summary>A pressed link: the place of the pressed character in the world, and the link.</summary>
public readonly record struct TextMeshLinkClickInfo(TextLink LinkInfo, Vector2 Position, float Height, float Width);

/// <summary>Tells which link of the text beside it was pressed.</summary>
[Requires(typeof(Text))]
public sealed class TextMeshLinkSelector : Component, IPointerClickHandler
{
    readonly Subject<TextMeshLinkClickInfo> onLinkClicked = new();

    Text? text;

    public Observable<TextMeshLinkClickInfo> OnLinkClicked => onLinkClicked;

    public Text Text => text ??= Get<Text>()!;

    public void OnPointerClick(PointerEvent e)
    {
        var hit = Text.Layout.LinkAt(Text.ToLayout(e.Position));
        if (hit.Link.IsEmpty) return;
        var box = hit.Bounds;
        var middle = Text.Rect.ToWorld(Text.FromLayout(new Vector2(box.Left, (box.Top + box.Bottom) / 2)));
        onLinkClicked.OnNext(new TextMeshLinkClickInfo(hit.Link, middle, box.Top - box.Bottom, box.Right - box.Left));
    }
}
