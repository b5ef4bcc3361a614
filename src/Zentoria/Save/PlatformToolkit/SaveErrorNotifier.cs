namespace Zentoria.Save.PlatformToolkit;

/// <summary>Shows the first of a row of errors; after a success the next one is news again.</summary>
public sealed class SaveErrorNotifier(Action<Exception> showError)
{
    bool _errorShown;

    public void OnSaveError(Exception error)
    {
        if (_errorShown || error is PlatformToolkitException { Kind: PlatformErrorKind.InvalidAccount }) return;
        _errorShown = true;
        showError(error);
    }

    public void OnSavesCommitted() => _errorShown = false;
}
