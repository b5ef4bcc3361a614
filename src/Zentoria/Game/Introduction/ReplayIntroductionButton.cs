using Zentoria.Interface.Buttons;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;

namespace Zentoria.Game.Introduction;

/// <summary>Opens the introduction over the place where the player is.</summary>
public sealed class ReplayIntroductionButton : BasicButton
{
    [Authored] IntroductionData _introductionData = null!;
    [Authored] UIScreenStack _stack = null!;

    protected override void ClickAction()
    {
        _stack.CloseAll();
        AdditionalSceneLoader.Instance.LoadAdditionalScene(_introductionData.IntroductionScenePath, transitionIn: true, transitionOut: true);
    }
}
