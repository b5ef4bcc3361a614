using Zentoria.Interface.Popups;
using Zentoria.Save.Holders;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Files;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Slots;

/// <summary>Reports every failed save and load, and tells the player once for each reason that nothing is kept.</summary>
public sealed class SaveErrorHandler : Component
{
    [Authored] Sprite _warningIcon = null!;
    [Authored] PopupBlueprint _errorPopup = null!;
    [Authored] GameText _diskFullErrorMessage = new();
    /// <summary>The message when a journey cannot be written; #FOLDER stands for where journeys are kept.</summary>
    [Authored] GameText _notSavedErrorMessage = new();
    [Authored] GameText _ok = new();

    readonly HashSet<GameText> told = [];

    protected override void OnStart()
    {
        BasicSaveData.SaveExceptionObservable.Subscribe(x => OnSaveDataError(x.Holder, x.Error)).AddTo(this);
        BasicSaveData.LoadExceptionObservable.Subscribe(x => OnLoadDataError(x.Holder, x.Error)).AddTo(this);
    }

    void OnSaveDataError(BasicSaveData holder, Exception exception)
    {
        Tell(exception.IsDiskFullException() ? _diskFullErrorMessage : _notSavedErrorMessage);
        AnalyticsManager.CurrentPlatform.LogException(new SaveException(holder, exception));
    }

    void OnLoadDataError(BasicSaveData holder, Exception exception) => AnalyticsManager.CurrentPlatform.LogException(new LoadException(holder, exception));

    void Tell(GameText message)
    {
        if (PopupManager.Instance is not { } popups || !told.Add(message)) return;
        popups.Create(_errorPopup)
            .SetImage(_warningIcon)
            .SetDescription(message.ToString()!.Replace("#FOLDER", ApplicationPaths.GetLocalRootDataPath()))
            .SetConfirmationButtonText(_ok)
            .SetHasCancelButton(false)
            .Show();
    }

    public abstract class HolderException(BasicSaveData holder, Exception exception) : Exception($"[{holder.Name}] - {exception.Message}", exception)
    {
        public readonly Exception Exception = exception;

        public override string? StackTrace => Exception.StackTrace;
    }

    public sealed class SaveException(BasicSaveData holder, Exception exception) : HolderException(holder, exception);

    public sealed class LoadException(BasicSaveData holder, Exception exception) : HolderException(holder, exception);
}
