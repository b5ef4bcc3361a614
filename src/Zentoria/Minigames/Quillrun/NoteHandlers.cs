using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Interface.Buttons;

namespace Zentoria.Minigames.Quillrun;

/// <summary>A place on the board, or the bin, onto which notes can be laid.</summary>
[Requires(typeof(ModelContainer))]
public sealed class KanjiNoteDropHandler : Component, IDropHandler
{
    public void OnDrop(PointerEvent e)
    {
        if (e.Dragged?.GetInParents<ModelContainer>() is { } source && source.GetValue<IKanjiNote>() is { } note) HandleNoteMatching(note, source);
    }

    public void HandleNoteMatching(IKanjiNote note, ModelContainer source)
    {
        var target = Get<ModelContainer>()!;
        var there = target.GetValue<IKanjiNote>()!;
        if (note is Garbage || ReferenceEquals(note, there)) return;
        var referee = GetInParents<QuillrunReferee>()!;
        if (there is EmptyNote)
        {
            target.SetValue(note);
            source.SetValue(there);
        }
        else if (note.IsMatching(there))
        {
            source.SetValue(new EmptyNote());
            if (there is not Garbage) target.SetValue(new StackedKanjiNote(there, note));
            referee.Succeed(note, Transform.Position);
        }
        else referee.Fail();
    }
}

/// <summary>Marks its place as the bin.</summary>
[Requires(typeof(ModelContainer))]
public sealed class GarbageModelSetter : Component
{
    protected override void OnCreated() => Get<ModelContainer>()!.SetValue(new Garbage());
}

/// <summary>Lets a note be dragged to another place, or tapped to choose it and tapped elsewhere to lay it there.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class KanjiNoteDragHandler : BasicButton, IQuickClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    [Authored] KanjiNoteReactiveVariable _draggedKanjiNote = null!;
    [Authored] SelectedKanjiNoteVariable _selectedNote = null!;
    [Authored] float _doubleClickThreshold = .5f;

    bool isDragging;
    /// <summary>What lies here later, such as the pile that it became, has not been tapped yet.</summary>
    (IKanjiNote? Note, double Time) lastTap;

    ModelContainer Cell => GetInParents<ModelContainer>()!;

    public void OnBeginDrag(PointerEvent e)
    {
        var note = Cell.GetValue<IKanjiNote>();
        if (ReferenceEquals(_selectedNote.Value, note)) _selectedNote.Clear();
        _draggedKanjiNote.SetValue(note);
        Get<CanvasGroup>()!.Alpha = 0;
        isDragging = true;
    }

    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e) => EndDrag();

    /// <summary>A successful drop hides the note before the drag ends.</summary>
    protected override void OnDisabled() => EndDrag();

    protected override void ClickAction()
    {
        var tap = (Note: Cell.GetValue<IKanjiNote>(), Time: App.Current.Time.UnscaledTime);
        var isSecond = ReferenceEquals(tap.Note, lastTap.Note) && tap.Time - lastTap.Time <= _doubleClickThreshold;
        if (isSecond && QuillrunOptions.Instance.DoubleClickGarbage.Value)
        {
            Get<KanjiNoteGarbageThrower>()!.Throw();
            lastTap = default;
            _selectedNote.Clear();
            return;
        }
        lastTap = tap;
        ManageNoteSelection();
    }

    void EndDrag()
    {
        if (!isDragging) return;
        isDragging = false;
        Get<CanvasGroup>()!.Alpha = 1;
        _draggedKanjiNote.SetValue(null);
    }

    void ManageNoteSelection()
    {
        if (Cell.GetValue<IKanjiNote>() is not { } tapped) return;
        if (_selectedNote.GetValid() is not { } selected)
        {
            _selectedNote.SetValue(tapped, Cell);
            return;
        }
        var origin = _selectedNote.OriginModel!;
        _selectedNote.Clear();
        if (!ReferenceEquals(selected, tapped)) GetInParents<KanjiNoteDropHandler>()!.HandleNoteMatching(selected, origin);
    }
}

/// <summary>Throws a note away where it lies.</summary>
public sealed class KanjiNoteGarbageThrower : Component
{
    [Authored] GameConfig _config = null!;
    [Authored] IntReactiveVariable _step = null!;

    public void Throw()
    {
        var cell = GetInParents<ModelContainer>()!;
        if (cell.GetValue<IKanjiNote>() is not { } note) return;
        if (note.IsIntruder())
        {
            cell.SetValue(new EmptyNote());
            GetInParents<QuillrunReferee>()!.Succeed(note, Transform.Position);
        }
        else if (CanFail(note)) GetInParents<QuillrunReferee>()!.Fail();
    }

    /// <summary>Forgiven for a pile, and once the player can see that no intruder is left.</summary>
    bool CanFail(IKanjiNote note) => note is not StackedKanjiNote
        && !(_config.CanDisplayIntruderClue(_step.Value) && GetInParents<IntrudersCounter>()!.FoundAllIntruders());
}

/// <summary>The bin, for those who tap.</summary>
public sealed class KanjiNoteGarbageButton : BasicButton
{
    [Authored] SelectedKanjiNoteVariable _selectedNote = null!;

    protected override void ClickAction()
    {
        if (_selectedNote.GetValid() is { } note)
        {
            if (note.IsIntruder()) ThrowToGarbage(note, _selectedNote.OriginModel!);
            else GetInParents<QuillrunReferee>()!.Fail();
        }
        _selectedNote.Clear();
    }

    void ThrowToGarbage(IKanjiNote note, ModelContainer cell)
    {
        cell.SetValue(new EmptyNote());
        GetInParents<QuillrunReferee>()!.Succeed(note, Transform.Position);
    }
}

/// <summary>The scholar, for those who tap.</summary>
[Requires(typeof(NPCNoteDropReactionDisplayer)), Requires(typeof(SukiNoteDropHandler))]
public sealed class ScholarNoteButton : BasicButton
{
    [Authored] SelectedKanjiNoteVariable _selectedNote = null!;

    protected override void ClickAction()
    {
        if (_selectedNote.GetValid() is { } note)
        {
            Get<NPCNoteDropReactionDisplayer>()!.React();
            Get<SukiNoteDropHandler>()!.Read(note);
        }
        _selectedNote.Clear();
    }
}

/// <summary>Shows the dragged note at the pointer.</summary>
[Requires(typeof(ModelContainer))]
public sealed class DraggedNoteDataSetter : Component
{
    [Authored] KanjiNoteReactiveVariable _draggedNote = null!;

    protected override void OnStart() => _draggedNote.Property.Subscribe(x => Get<ModelContainer>()!.SetValue(x)).AddTo(this);

    protected override void OnFrame()
    {
        if (_draggedNote.Value is null) return;
        var parent = Object.Rect().Parent!;
        Transform.Position = new Vector3(parent.ToWorld(parent.FromScreen(InputSystem.Instance.Pointer.Position)), 0);
    }
}
