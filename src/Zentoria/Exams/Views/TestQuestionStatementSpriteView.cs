using Zentoria.Engine.World.Components;
using Zentoria.Exams.Statements;

namespace Zentoria.Exams.Views;

/// <summary>The picture of a question, in the world.</summary>
[Requires(typeof(SpriteRenderer))]
public sealed class TestQuestionStatementSpriteView : Component
{
    /// <summary>Goes on showing the first question when the test goes on.</summary>
    [Authored] bool _isTestStatic = false;

    SpriteRenderer spriteRenderer = null!;

    protected override void OnCreated() => spriteRenderer = Get<SpriteRenderer>()!;

    protected override void OnStart()
    {
        Observable<TestQuestion?> questions = GetInParents<TestQuestionDataContainer>()!.Property;
        if (_isTestStatic)
        {
            Show(null);
            questions = questions.Where(static x => x is not null).Take(1);
        }
        questions.Subscribe(Show).AddTo(this);
    }

    void Show(TestQuestion? question)
    {
        var image = (question?.Statement as ImageQuestionStatement)?.Image;
        spriteRenderer.Enabled = image is not null;
        if (image is not null) spriteRenderer.Sprite = image;
    }
}
