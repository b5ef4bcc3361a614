using Zentoria.Engine.Canvas;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>The links of a page can be chosen once it can be read.</summary>
[Requires(typeof(TextTyper))]
public sealed class TypedLinkTargets : LinkTargets
{
    TextTyper typer = null!;
    Rect? room;

    protected override void OnStart()
    {
        base.OnStart();
        typer = Get<TextTyper>()!;
        typer.OnStartTyping.Subscribe(_ =>
        {
            room = null;
            HideFrom(0);
        }).AddTo(this);
        typer.OnPageTyped.Subscribe(_ => PlacePage()).AddTo(this);
    }

    /// <summary>Words move when a scroll bar appears beside them.</summary>
    protected override void OnFrame()
    {
        if (room is { } known && known != Text.Rect.Rect) PlacePage();
    }

    protected override void GoOn(Vector2 place)
    {
        if (typer.IsFullyTyped) base.GoOn(place);
        else typer.FinishTypeOrGoToNextPage();
    }

    void PlacePage()
    {
        room = Text.Rect.Rect;
        var page = Text.CurrentPageInfo();
        Place(page.FirstCharacter, page.LastCharacter);
    }
}
