using Zentoria.Engine.Canvas;
using Zentoria.Exams.Ordering;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Makes blocks smaller as soon as they need more rows than there is room for: long sentences in large letters.</summary>
public sealed class BattleBlocksFitter : Component
{
    const float step = .92f, smallest = .6f;

    RectTransform rect = null!;
    Vector2 room;
    float scale = 1;

    protected override void OnStart()
    {
        rect = Object.Rect();
        room = rect.Size;
        GetInParents<AnswerByBlocksDataContainer>()!.OnInitDone.Subscribe(_ => SetScale(1)).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (scale > smallest && IsTooFull()) SetScale(scale * step);
    }

    bool IsTooFull()
    {
        var end = rect.ToScreen(rect.Rect.Min).Y - 1;
        var slots = Object.Children;
        for (var i = 0; i < slots.Count; i++)
            if (slots[i].Active && slots[i].Rect() is var slot && slot.ToScreen(slot.Rect.Min).Y < end) return true;
        return false;
    }

    void SetScale(float value)
    {
        scale = value;
        Transform.LocalScale = new Vector3(value);
        rect.SetSize(Axis.Horizontal, room.X / value);
        rect.SetSize(Axis.Vertical, room.Y / value);
    }
}
