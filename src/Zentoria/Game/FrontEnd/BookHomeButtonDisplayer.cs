using Zentoria.Interface.Screens;
using Zentoria.Interface.Widgets;

namespace Zentoria.Game.FrontEnd;

/// <summary>Shows the way back to the first page of the book, on any page but those of a lesson.</summary>
public sealed class BookHomeButtonDisplayer : WidgetWithContent
{
    [Authored] UIScreen _homeScreen = null!;
    [Authored] UIScreen _lessonScreen = null!;

    public static bool ShouldShow(bool isVisible, bool isInStack, bool isLessonInStack) => isInStack && !isVisible && !isLessonInStack;

    protected override void OnCreated() =>
        _homeScreen.IsVisible.CombineLatest(_homeScreen.IsInStack, _lessonScreen.IsInStack, ShouldShow).Subscribe(Show).AddTo(this);
}
