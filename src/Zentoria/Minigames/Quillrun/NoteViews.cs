using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Quillrun;

/// <summary>Lays the notes of a board out, one after the other. The places that are left take a note as well.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class KanjiNotesInstantier : Component
{
    const float delayAnimationPerItem = .08f;

    /// <summary>As many as are drawn on the board.</summary>
    [Authored] int _places = 0;

    protected override void OnStart() => GetInParents<KanjiNotesDataContainer>()!.Property.Subscribe(LayOut).AddTo(this);

    void LayOut(IKanjiNote[]? notes)
    {
        var pool = Get<TemplateBasedPoolHandler>()!;
        pool.ReleaseActiveElements();
        if (notes is null) return;
        // Each stays where it was on the last board.
        var cells = Enumerable.Range(0, Math.Max(notes.Length, _places)).Select(_ => pool.Get()).OrderBy(static x => x.SiblingIndex).ToArray();
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].SiblingIndex = i;
            cells[i].Get<ModelContainer>()!.SetValue(notes.ElementAtOrDefault(i) ?? new EmptyNote());
            cells[i].GetInChildren<ScaleAnimator>(includeInactive: true)?.Animate(delay: i * delayAnimationPerItem);
        }
    }
}

/// <summary>A note without spaces holds one word, which shrinks before it breaks.</summary>
public sealed class KanjiNoteTextView : BaseReactiveTextView<IText>
{
    protected override string? GetText(IText model) => model.Text is { } word && !word.Contains(' ') ? $"<nobr>{word}</nobr>" : model.Text;
}

/// <summary>The paper of a note: each face of a word has its own, and a pile shows how high it is.</summary>
public sealed class KanjiNoteViewSwitcher : Component
{
    [Authored] SceneObject _noteContent = null!;
    [Authored] SceneObject[] _stackedNotes = [];
    [Authored] Image _paper = null!;
    [Authored] Sprite _word = null!;
    [Authored] Sprite _reading = null!;
    [Authored] Sprite _meaning = null!;
    [Authored] Sprite _picture = null!;

    protected override void OnStart() => this.ListenClosestModel<IKanjiNote>().Subscribe(note =>
    {
        _noteContent.Active = note is not (null or EmptyNote);
        if (note is null) return;
        for (var i = 0; i < _stackedNotes.Length; i++) _stackedNotes[i].Active = i < note.GetNumberOfNotes() - 1;
        _paper.Sprite = PaperOf(note);
    }).AddTo(this);

    Sprite PaperOf(IKanjiNote note) => note switch
    {
        StackedKanjiNote pile => PaperOf(pile.Upper),
        ReadingKanjiNote => _reading,
        MeaningKanjiNote => _meaning,
        ImageKanjiNote => _picture,
        _ => _word,
    };
}

public sealed class KanjiNoteSelectedView : WidgetWithContent
{
    [Authored] SelectedKanjiNoteVariable _selectedNote = null!;

    protected override void OnEnabled() => _selectedNote.Property
        .CombineLatest(this.ListenClosestModel<IKanjiNote>(), static (selected, note) => selected is not null && ReferenceEquals(selected, note))
        .Subscribe(Show).AddToEnabled(this);
}

/// <summary>Brightens the place under a dragged note.</summary>
[Requires(typeof(Image))]
public sealed class KanjiNoteColorSwitcherOnDragOver : Component, IPointerEnterHandler, IPointerExitHandler
{
    [Authored] KanjiNoteReactiveVariable _draggedNote = null!;
    [Authored] GameColor _highlightColor = null!;
    [Authored] GameColor _normalColor = null!;

    protected override void OnEnabled() => _draggedNote.Property.Where(static x => x is null).Subscribe(_ => ResetToDefaultColor()).AddToEnabled(this);

    public void OnPointerEnter(PointerEvent e)
    {
        if (_draggedNote.Value is not null) Get<Image>()!.Color = _highlightColor.Color;
    }

    public void OnPointerExit(PointerEvent e) => ResetToDefaultColor();

    public void ResetToDefaultColor() => Get<Image>()!.Color = _normalColor.Color;
}

/// <summary>How many notes belong nowhere, while the game still tells.</summary>
public sealed class IntrudersTextView : BasicText
{
    readonly LocalizedString text = new("Quillrun/Intruders");

    [Authored] IntReactiveVariable _step = null!;
    [Authored] GameConfig _config = null!;
    [Authored] GameColor _noIntruderColor = null!;
    [Authored] GameColor _completedColor = null!;

    protected override void OnStart()
    {
        var counter = GetInParents<IntrudersCounter>()!;
        counter.CurrentIntruders.Subscribe(_ => Show(counter)).AddTo(this);
    }

    void Show(IntrudersCounter counter)
    {
        var isTold = _config.CanDisplayIntruderClue(_step.Value);
        SetText(text.WithParameters([("#VALUE", isTold ? $"{counter.CurrentIntruders.Value}/{counter.TotalIntruders}" : "?")]));
        if (!isTold || !counter.FoundAllIntruders()) SetColor(DefaultColor);
        else SetColor((counter.TotalIntruders == 0 ? _noIntruderColor : _completedColor).Color);
    }
}

public sealed class CurrentStepTextView : BasicText
{
    readonly LocalizedString text = new("Quillrun/Step");

    [Authored] IntReactiveVariable _currentStep = null!;

    protected override void OnEnabled() =>
        _currentStep.Property.Subscribe(x => SetText(text.WithParameters([("#VALUE", x.ToCultureString())]))).AddToEnabled(this);
}

/// <summary>The scholar says something when a note is laid on him.</summary>
public sealed class NPCNoteDropReactionDisplayer : Component, IDropHandler
{
    const float displayDuration = 3;

    [Authored] string[] _possibleReactions = [];
    [Authored] CanvasGroup _canvasGroup = null!;
    [Authored] Text _text = null!;

    protected override void OnCreated() => _canvasGroup.Alpha = 0;

    public void OnDrop(PointerEvent e)
    {
        if (e.Dragged?.GetInParents<ModelContainer>()?.GetValue<IKanjiNote>() is not null) React();
    }

    public void React()
    {
        _text.Value = _possibleReactions.PickOneRandomElement() ?? "";
        _canvasGroup.Alpha = 1;
        var tweens = TweenRunner.Current;
        tweens.KillAll(this);
        tweens.To(_canvasGroup, static x => x.Alpha, static (x, a) => x.Alpha = a, 0, displayDuration / 2)
            .WithDelay(displayDuration / 2).WithEase(Ease.InOutCubic).WithTarget(this);
    }
}

/// <summary>The points of each success, where it happened. Without a score there are none.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class QuillrunScoreIncreaseDisplayer : Component
{
    [Authored] GameScoreVariable _score = null!;

    protected override void OnEnabled() => _score.OnScoreIncremented
        .CombineLatest(QuillrunEvents.Instance.OnSuccess, static (points, success) => (points, success.Position)).Quiet(1)
        .Where(static x => x.points != 0).Subscribe(x => Show(x.points, x.Position)).AddToEnabled(this);

    void Show(int points, Vector3 position)
    {
        var pool = Get<TemplateBasedPoolHandler>()!;
        var popup = pool.Get();
        popup.Transform.Position = position;
        popup.GetInChildren<Text>(includeInactive: true)!.Value = $"+{points.ToCultureString()}";
        Later.Seconds(1, () => popup.Get<ScaleAnimator>()!.ReverseAnimate(() => pool.Release(popup))).AddTo(this);
    }
}

[Requires(typeof(AudioSource))]
public sealed class QuillrunDropNoteSoundHandler : Component
{
    [Authored] GameSound _garbageSuccess = null!;
    [Authored] GameSound _dropSound = null!;

    protected override void OnEnabled() => QuillrunEvents.Instance.OnSuccess
        .Subscribe(x => (x.Note.IsIntruder() ? _garbageSuccess : _dropSound).PlayAudio(Get<AudioSource>()!)).AddToEnabled(this);
}

[Requires(typeof(AudioSource))]
public sealed class TakeNoteSoundHandler : Component
{
    [Authored] KanjiNoteReactiveVariable _draggedNote = null!;
    [Authored] GameSound _takeSound = null!;

    protected override void OnEnabled() => _draggedNote.Property.Changes.Where(static x => x is not null)
        .Subscribe(_ => _takeSound.PlayAudio(Get<AudioSource>()!)).AddToEnabled(this);
}
