using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Text;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Interface.Texts;

/// <summary>Lets gamepad and keyboard choose the links of the text beside it, and shows them under the pointer.</summary>
[Requires(typeof(TextMeshLinkSelector))]
public abstract class LinkTargets : Component, IPointerMoveHandler, IPointerExitHandler
{
    [Authored] Template _target = null!;

    readonly List<SceneObject> targets = [];
    readonly List<TextBox> lines = [];
    TextMeshLinkSelector links = null!;
    Button? pointedAt;
    /// <summary>And not only said.</summary>
    bool isExplained;
    double explainedSince;

    protected Text Text => links.Text;

    protected override void OnStart() => links = Get<TextMeshLinkSelector>()!;

    /// <summary>The same word may lie under the pointer in the next talk.</summary>
    protected override void OnDisabled() => pointedAt = null;

    void IPointerMoveHandler.OnPointerMove(PointerEvent e) =>
        PointAt(targets.Find(x => x.Active && x.Rect().Rect.Contains(x.Rect().FromScreen(e.Position)))?.Get<Button>(), e);

    void IPointerExitHandler.OnPointerExit(PointerEvent e) => PointAt(null, e);

    void PointAt(Button? word, PointerEvent e)
    {
        if (word == pointedAt) return;
        pointedAt?.OnPointerExit(e);
        word?.OnPointerEnter(e);
        pointedAt = word;
    }

    protected void Place(int firstCharacter, int lastCharacter)
    {
        var count = 0;
        foreach (var link in Text.Layout.Links)
        {
            if (link.FirstCharacter < firstCharacter || link.FirstCharacter > lastCharacter || !Text.LeadsOn(link)) continue;
            Text.Layout.Select(link.FirstCharacter + SpacesBefore(link.Text), link.FirstCharacter + link.CharacterCount, lines);
            if (lines.Count > 0) Place(TargetAt(count++), lines[0]);
        }
        HideFrom(count);
    }

    /// <summary>The link of a speaker begins with the space between it and its word, which the mark leaves out.</summary>
    static int SpacesBefore(string? link) => link == null ? 0 : link.Length - link.TrimStart().Length;

    protected void HideFrom(int index)
    {
        for (var i = index; i < targets.Count; i++) targets[i].Active = false;
        if (pointedAt is { Object.Active: false }) pointedAt = null;
    }

    void Place(SceneObject target, TextBox word)
    {
        var rect = target.Rect();
        rect.Position = new Vector3(Text.Rect.ToWorld(Text.FromLayout(word.Center)), 0);
        // As wide as one kana at least, for a speaker alone.
        rect.SetSize(Axis.Horizontal, Math.Max(word.Width, word.Height * 0.6f));
        rect.SetSize(Axis.Vertical, word.Height);
        target.Active = true;
        OnPlaced(target.Get<BaseUINavigationTarget>()!);
    }

    protected virtual void OnPlaced(BaseUINavigationTarget word) { }

    SceneObject TargetAt(int index)
    {
        if (index < targets.Count) return targets[index];
        var target = SceneObject.Instantiate(_target, Object);
        target.Get<Button>()!.Clicked.Subscribe(_ => Touch(target.Rect())).AddTo(this);
        target.Get<IUINavigationTarget>()!.IsSelected.Changes.Where(static x => !x).Subscribe(_ => links.UnSelect()).AddTo(this);
        targets.Add(target);
        return target;
    }

    void Touch(RectTransform word)
    {
        var place = word.ToScreen(word.Rect.Center);
        if (links.IsAnySelected && isExplained)
        {
            if (PressGuard.IsSeen(explainedSince)) GoOn(place);
            return;
        }
        links.OnPointerClick(new PointerEvent { Position = place });
        (isExplained, explainedSince) = (Text.OpenedLink is not null, PressGuard.Now);
        // Else clicks would go through the word, and a word with nothing behind it could not be chosen any more.
        Text.OpenedLink = null;
    }

    /// <summary>As another click on the word does, which goes through it to what lies behind.</summary>
    protected virtual void GoOn(Vector2 place)
    {
        TooltipManager.Instance?.GetDisplayer().CloseAll();
        var hits = new List<CanvasHit>();
        EventSystem.Instance.Raycast(place, hits);
        hits.Find(x => x.Graphic != Text && x.Graphic!.GetInParents<TooltipModelContainer>() is null).Graphic?.GetInParents<IPointerClickHandler>()?.SimulateClick();
    }
}

/// <summary>For texts that are there at once.</summary>
public class TextLinkTargets : LinkTargets
{
    (string Text, Vector2 Size, Rect Room) placed;

    /// <summary>Meanwhile the player may have chosen to have words explained, or no longer.</summary>
    protected override void OnEnabled() => placed = default;

    protected override void OnFrame()
    {
        // A plate grows with what is written on it.
        var now = (Text.Value, Text.Layout.Size, Text.Rect.Rect);
        if (now == placed) return;
        placed = now;
        Place(0, int.MaxValue);
    }
}
