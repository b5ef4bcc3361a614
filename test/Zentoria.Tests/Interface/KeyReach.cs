using System.Numerics;
using R3;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Exams.Ordering.Views;
using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Tests.Interface;

/// <summary>Looks for what a click can use and keys cannot: neither do moves lead there, nor does a key press it.</summary>
sealed class KeyReach(TestGame game, Way way)
{
    static readonly Vector2[] moves = [-Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX];

    /// <summary>Their click only scrolls, closes or hurries what moves, back and confirm do as well.</summary>
    static readonly Type[] helpers =
    [
        typeof(ScrollView), typeof(ScrollBar), typeof(OutsidePress), typeof(TooltipAutoCloser), typeof(ReadTooltipPress),
        typeof(TextTyper), typeof(TextTypingTouchFinisher),
    ];

    /// <summary>What only a click reaches, and how keys come to the same.</summary>
    static readonly Dictionary<string, string> otherwise = new()
    {
        ["Detail >"] = "Written anew for each row that moves pass. The screen of a word, and that of a kanji, show the same.",
        ["ColoursSheet > Square"] = "Two of the sliders beside it, in one.",
        ["Tooltip"] = "A click has opened it here. From a word that keys have explained they go on to its kanji.",
        ["Tutorial > Finisher"] = "It hurries the text, as the confirm key does.",
        ["Ways > Quit"] = "The key that leaves the game asks the same.",
        ["Tabs > Body"] = "The button in its corner.",
    };

    readonly Hands hands = new(game, way);
    readonly HashSet<string> seen = [];
    readonly List<CanvasHit> hits = [];
    readonly List<TextBox> lines = [];

    /// <param name="open">Brings the game to where one looks, also a second time.</param>
    public IEnumerable<string> Find(Action open)
    {
        open();
        var wanted = GetClickable().DistinctBy(static x => x.Name).ToDictionary(static x => x.Name, static x => x.Object);
        if (!seen.Add(string.Join('\n', wanted.Keys.Order()) + InputUtils.IsInputFieldActive())) yield break;
        var (reached, strange) = (new HashSet<string>(), new List<string>());
        var from = new Queue<BaseUINavigationTarget>();
        hands.Move(moves[0]);
        Note();
        while (from.TryDequeue(out var start))
            foreach (var move in moves)
            {
                if (!start.IsActiveAndEnabled) break;
                UINavigator.Instance!.Select(start, fromNavigation: true, force: false);
                game.Frames(6);
                if (!start.IsElligibleForAction()) break;
                MoveOn(move);
                if (move.X == 0 && game.Chosen is { } to && IsInListBeside(start.Object, to.Object))
                    strange.Add($"{move} from {NameOf(start)} leads aside to {NameOf(to.Object)}.");
                Note();
            }
        foreach (var fault in strange) yield return fault;
        foreach (var name in wanted.Keys.Except(reached).Where(static x => !otherwise.Keys.Any(x.Contains)).ToArray())
            if (!HasAKey(name, open)) yield return $"Only a click reaches {name}.";

        void Note()
        {
            if (game.App.Scenes.FindComponents<BaseUINavigationTarget>().Find(static x => x.IsSelected.Value) is not { } at || !reached.Add(NameOf(at))) return;
            from.Enqueue(at);
            foreach (var (name, one) in GetClickable()) wanted.TryAdd(name, one);
            if (!wanted.ContainsKey(NameOf(at)) && game.FindOrNone("Bubble") is null) strange.Add($"Moves lead to the hidden {NameOf(at)}.");
        }
    }

    /// <summary>Rows may also be chosen there that were scrolled out of sight.</summary>
    static bool IsInListBeside(SceneObject from, SceneObject to)
    {
        if (to.GetInParents<ScrollView>() is not { } list || from.GetInParents<ScrollView>() == list) return false;
        return IsInRowWith(Vector2.UnitX, Vector2.UnitY) && !IsInRowWith(Vector2.UnitY, Vector2.UnitX);

        bool IsInRowWith(Vector2 along, Vector2 across) => NavigationBestTargetBrain.GetAxisRanges(list.Viewport, along, across)
            .IsInLineWith(NavigationBestTargetBrain.GetAxisRanges(from.Rect(), along, across));
    }

    /// <summary>Through all there is to read on the way.</summary>
    void MoveOn(Vector2 move)
    {
        var (from, read) = (game.Chosen, 0f);
        do
        {
            read = Scrolled();
            hands.Move(move);
        }
        while (game.Chosen == from && Scrolled() != read);

        float Scrolled() => game.App.Scenes.FindComponents<ScrollView>().Sum(static x => x.VerticalNormalizedPosition);
    }

    /// <summary>A key may click it, or do by itself what the click does, as Escape closes a screen.</summary>
    bool HasAKey(string name, Action open)
    {
        Open();
        var mappers = FindClickable(name)?.Components.OfType<IControlMapper>().Concat(game.App.Scenes.FindComponents<IControlMapper>()) ?? [];
        var keys = mappers.Where(static x => x is Component { IsActiveAndEnabled: true }).SelectMany(static x => x.ActionRef?.Action?.Controls ?? [])
            .OfType<ButtonControl>()
            .Where(x => x.Device is Gamepad == way is Way.Gamepad && x.Device is not Mouse).Distinct().ToArray();
        var (before, clicked) = (Use(static _ => { }), Use(x => game.Click(x.ToScreen(x.Rect.Center))));
        return keys.Any(key => DoesTheSame(_ => Tap(key)) || DoesTheSame(_ =>
        {
            // The first Escape only ends the typing.
            Tap(key);
            game.Seconds(.6);
            Tap(key);
        }));

        // Mouse and keyboard may have led there.
        void Open()
        {
            open();
            if (way is Way.Gamepad) hands.Move(moves[0]);
        }

        bool DoesTheSame(Action<RectTransform> press) =>
            Use(press) is var pressed && (pressed.IsClicked || pressed.State == clicked.State && pressed.State != before.State);

        (bool IsClicked, string State) Use(Action<RectTransform> use)
        {
            Open();
            if (FindClickable(name) is not { } one) return default;
            UINavigator.Instance!.EnableSystem();
            // On a card that is chosen a key may mean its speaker.
            if (one.Parent?.GetInParents<BaseUINavigationTarget>() is { } around) UINavigator.Instance.Select(around, fromNavigation: true, force: false);
            var isClicked = false;
            using var clicks = one.Get<Button>()?.Clicked.Subscribe(_ => isClicked = true);
            use(one.Rect());
            game.Seconds(1);
            return (isClicked, string.Join('\n', GetClickable().Select(static x => x.Name)));
        }
    }

    void Tap(ButtonControl key)
    {
        game.Devices.Press(key);
        game.Frames(1);
        game.Devices.Release(key);
    }

    public SceneObject? FindClickable(string name) => GetClickable().FirstOrDefault(x => x.Name == name).Object;

    /// <summary>Whatever hears of a click in its middle, and each link of a text.</summary>
    public IEnumerable<(string Name, SceneObject Object)> GetClickable()
    {
        foreach (var one in game.Visible())
        {
            if (one.Transform is not RectTransform place) continue;
            if (one.Get<TextMeshLinkSelector>() is { IsActiveAndEnabled: true } text)
            {
                foreach (var link in text.Text.Layout.Links.ToArray())
                    if (text.Text.LeadsOn(link) && IsOnTop(one, PlaceOf(text.Text, link))) yield return (NameOf(one, link), one);
            }
            else if (one.Components.Any(IsClickable) && IsOnTop(one, place.ToScreen(place.Rect.Center))) yield return (NameOf(one), one);
        }
    }

    static bool IsClickable(Component one) => one is IPointerClickHandler or IPointerDownHandler or IDragHandler && one.IsActiveAndEnabled
        && !helpers.Contains(one.GetType()) && one.Object.Get<Selectable>()?.IsInteractable() != false && !IsFixedBlock(one.Object);

    /// <summary>It only says its word, and would be in the way to the blocks that can be taken back.</summary>
    static bool IsFixedBlock(SceneObject one) => one.Parent?.Get<AnswerByBlockElementDataContainer>()?.Block.Value?.IsFixed() == true;

    Vector2 PlaceOf(Text text, TextLink link)
    {
        text.Layout.Select(link.FirstCharacter, link.FirstCharacter + link.CharacterCount, lines);
        return lines.Count == 0 ? new Vector2(-1) : text.Rect.ToScreen(text.FromLayout(lines[0].Center));
    }

    bool IsOnTop(SceneObject one, Vector2 place)
    {
        EventSystem.Instance.Raycast(place, hits);
        for (var at = hits.FirstOrDefault().Object; at is not null; at = at.Parent)
        {
            if (at == one) return true;
            if (at.Components.Any(static x => x is IPointerClickHandler or IPointerDownHandler)) return false;
        }
        return false;
    }

    string NameOf(BaseUINavigationTarget target)
    {
        if (target.Object.Parent?.Get<TextMeshLinkSelector>() is not { } text) return NameOf(target.Object);
        var place = target.Object.Rect();
        return NameOf(text.Object, text.Text.Layout.Links.ToArray().FirstOrDefault(x => place.Rect.Contains(place.FromScreen(PlaceOf(text.Text, x)))));
    }

    static string NameOf(SceneObject text, TextLink link) => $"{NameOf(text)} '{link.Text}' at {link.FirstCharacter}";

    /// <summary>Rows of a long list are used again for others, so one stands for all.</summary>
    static string NameOf(SceneObject one)
    {
        if (one.Parent is not { } parent) return one.Name;
        var twins = one.Get<RecyclingListItem>() is null ? parent.Children.Where(x => x.Name == one.Name).ToArray() : [];
        return $"{NameOf(parent)} > {one.Name}{(twins.Length > 1 ? Array.IndexOf(twins, one) + 1 : "")}";
    }
}
