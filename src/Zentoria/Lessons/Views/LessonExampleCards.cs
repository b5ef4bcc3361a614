using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Canvas;

namespace Zentoria.Lessons.Views;

/// <summary>Sentences of several lines get a higher card, as far as the page has room.</summary>
public sealed class LessonExampleCards : Component
{
    /// <summary>Of a card, beside its sentence.</summary>
    const float roomAround = 96;
    /// <summary>Of the new letters at the foot of the page.</summary>
    const float roomOfLetters = 172;

    [Authored] SceneObject[] _cards = [];
    [Authored] SceneObject? _letters = null;

    float top, height, gap;
    (RectTransform Card, ExempleSentenceDataContainer Sentence, Text Text)[] cards = [];

    protected override void OnCreated()
    {
        cards = [.. _cards.Select(
            static x => (x.Rect(), x.Get<ExempleSentenceDataContainer>()!, x.GetInChildren<ExempleSentenceTextView>(includeInactive: true)!.Get<Text>()!))];
        (top, height) = (-cards[0].Card.AnchoredPosition.Y, cards[0].Card.Height);
        gap = -cards[1].Card.AnchoredPosition.Y - top - height;
    }

    /// <summary>Behind whatever has changed a sentence, and before it is seen.</summary>
    protected override void OnLateFrame()
    {
        var (wanted, count) = (0f, 0);
        foreach (var card in cards)
        {
            if (card.Sentence.Value is null) continue;
            wanted += Wish(card.Text);
            count++;
        }
        if (count == 0) return;
        var free = Object.Rect().Height - top - (_letters is { ActiveInHierarchy: true } ? roomOfLetters : 0) - count * (height + gap);
        var share = wanted > 0 ? Math.Clamp(free / wanted, 0, 1) : 0;
        var y = top;
        foreach (var (card, sentence, text) in cards)
        {
            if (sentence.Value is null) continue;
            var own = height + Wish(text) * share;
            card.SetSize(Axis.Vertical, own);
            card.AnchoredPosition = card.AnchoredPosition with { Y = -y };
            y += own + gap;
        }
    }

    float Wish(Text text) => Math.Max(0, text.PreferredHeight + roomAround - height);
}
