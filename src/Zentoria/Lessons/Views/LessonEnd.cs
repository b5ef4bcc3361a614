using SkiaSharp;
using Zentoria.Interface.Toasts;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Lessons.Views;

/// <summary>A lesson that is only read ends when the player says so.</summary>
public sealed class LessonReadButtonDisplayer : WidgetWithContent
{
    protected override void OnStart() => GetInParents<LessonDataContainer>()!.ExerciceSequenceProperty.Subscribe(x => Show(x is { Count: 0 })).AddTo(this);
}

/// <summary>Says that a lesson has been learnt to its end.</summary>
public sealed class LessonFinishedMessage : Component
{
    const float durationSec = 2.6f;

    [Authored] GameText _text = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] SKColor _color = SKColors.Black;

    protected override void OnCreated() => LessonsEvents.Instance.OnLessonFinished.Where(static x => x.Success)
        .Subscribe(_ => MicroMessageManager.Instance!.Create(_microMessage).SetText(_text).SetTextColor(_color).Show(durationSec)).AddTo(this);
}
