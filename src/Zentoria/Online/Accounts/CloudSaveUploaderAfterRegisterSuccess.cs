using Zentoria.Interface.Colours;
using Zentoria.Interface.Toasts;
using Zentoria.Online.CloudSaves;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Accounts;

/// <summary>A journey with a new account is copied to it at once.</summary>
[Requires(typeof(BackEndEmailRegisterDataContainer))]
public sealed class CloudSaveUploaderAfterRegisterSuccess : Component
{
    const float messageSeconds = 1.5f;

    [Authored] BackEndCloudSaveDataHolder _cloudSaveData = null!;
    [Authored] MicroMessageBlueprint _microMessageBlueprint = null!;
    [Authored] GameText _successText = new();
    [Authored] GameColor _successColor = null!;
    [Authored] GameSound? _successSound = null;

    protected override void OnStart() => Get<BackEndEmailRegisterDataContainer>()!.SuccessEvent
        .Subscribe(_ => _cloudSaveData.UploadToTheCloud(force: false).Subscribe(result =>
        {
            if (result.Success) DisplaySuccessFeedback();
        }, static _ => { }).AddTo(this)).AddTo(this);

    void DisplaySuccessFeedback() =>
        MicroMessageManager.Instance?.Create(_microMessageBlueprint).SetText(_successText).SetTextColor(_successColor.Color).SetSound(_successSound)
            .Show(messageSeconds);
}
