using Zentoria.Toolkit.Platforms;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>Shows the first of a row of errors; after a success the next one is news again.</summary>
public sealed class SaveErrorNotifier(Action<Exception> showError)
{
    bool errorShown;

    public void OnSaveError(Exception error)
    {
        if (errorShown || error is PlatformToolkitException { Kind: PlatformErrorKind.InvalidAccount }) return;
        errorShown = true;
        showError(error);
    }

    public void OnSavesCommitted() => errorShown = false;
}
