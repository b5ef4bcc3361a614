using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Text;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>Lets gamepad and keyboard choose the links of a page, once it can be read.</summary>
[Requires(typeof(TextTyper)), Requires(typeof(TextMeshLinkSelector))]
public sealed class TypedLinkTargets : Component
{
    [Authored] Template _target = null!;

    readonly List<SceneObject> targets = [];
    readonly List<TextBox> lines = [];
    TextMeshLinkSelector links = null!;

    protected override void OnStart()
    {
        links = Get<TextMeshLinkSelector>()!;
        var typer = Get<TextTyper>()!;
        typer.OnStartTyping.Subscribe(_ => HideFrom(0)).AddTo(this);
        typer.OnPageTyped.Subscribe(_ => Place(typer.Text)).AddTo(this);
    }

    void Place(Text text)
    {
        var page = text.CurrentPageInfo();
        var count = 0;
        foreach (var link in text.Layout.Links)
        {
            if (link.FirstCharacter < page.FirstCharacter || link.FirstCharacter > page.LastCharacter) continue;
            text.Layout.Select(link.FirstCharacter, link.FirstCharacter + link.CharacterCount, lines);
            if (lines.Count > 0) Place(TargetAt(count++), text, lines[0]);
        }
        HideFrom(count);
    }

    static void Place(SceneObject target, Text text, TextBox word)
    {
        var rect = target.Rect();
        rect.Position = new Vector3(text.Rect.ToWorld(text.FromLayout(word.Center)), 0);
        rect.SetSize(Axis.Horizontal, word.Width);
        rect.SetSize(Axis.Vertical, word.Height);
        target.Active = true;
    }

    SceneObject TargetAt(int index)
    {
        if (index < targets.Count) return targets[index];
        var target = SceneObject.Instantiate(_target, Object);
        target.Get<Button>()!.Clicked.Subscribe(_ => Touch(target.Rect())).AddTo(this);
        target.Get<IUINavigationTarget>()!.IsSelected.Changes.Where(static x => !x).Subscribe(_ => links.UnSelect()).AddTo(this);
        targets.Add(target);
        return target;
    }

    void Touch(RectTransform word) => links.OnPointerClick(new PointerEvent { Position = word.ToScreen(word.Rect.Center) });

    void HideFrom(int index)
    {
        for (var i = index; i < targets.Count; i++) targets[i].Active = false;
    }
}
