/*
 * Replaces the system pointer with authored pictures scaled by the cursor size option, and shows a
 * second picture between the start and the performing of the click action. OnStart builds the
 * textures and follows the size and lock options, OnEnabled listens to the click, and SetCursor
 * hands the chosen image to the platform's cursor. On mobile platforms no picture is built or set.
 */
using SkiaSharp;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

/// <summary>The game's own pointer in place of the system's, with another picture while it is pressed.</summary>
public sealed class CustomCursor : Component
{
    [Authored] Sprite _cursor = null!;
    [Authored] int _defaultScaleFactor = 3;
    [Authored] Vector2 _hotspot = Vector2.Zero;
    [Authored] Sprite? _clickCursor = null;
    [Authored] InputActionReference _clickAction = null!;
    [Authored] bool _alwaysVisibleOnSteamDeck = false;
    [Authored] bool _alwaysVisibleOnLinuxProton = false;

    bool staysVisible;
    SKImage? cursorTexture;
    SKImage? clickCursorTexture;

    static ISystemCursor Cursor => App.Current.Services.Get<ISystemCursor>();

    protected override void OnStart()
    {
        // Each platform needs its own flag, and Linux counts only when running through Proton.
        staysVisible = (Utils.IsSteamDeck && _alwaysVisibleOnSteamDeck) || (Utils.IsLinux(true) && Utils.IsLinuxProton() && _alwaysVisibleOnLinuxProton);
        var size = VirtualMouseOptions.Instance.CursorScaleSize;
        InitCursorTextures(size.Value);
        size.Property.Changes.QuietSeconds(1).Subscribe(InitCursorTextures).AddTo(this);
        InputOptions.Instance.CursorLockedStatus.Property.Subscribe(HandledLockState).AddTo(this);
    }

    protected override void OnEnabled()
    {
        if (_clickAction.Action is not { } click) return;
        click.Enable();
        // The action stays enabled without a click picture; only the swapping is left out.
        if (_clickCursor is null) return;
        click.Started.Subscribe(_ => SetCursor(clickCursorTexture)).AddToEnabled(this);
        click.Performed.Subscribe(_ => SetCursor(cursorTexture)).AddToEnabled(this);
    }

    protected override void OnFrame()
    {
        // Repeated each frame because VirtualMouseEnabler can make the same system cursor
        // invisible at any time.
        if (staysVisible) Cursor.Visible = true;
    }

    protected override void OnDisabled() => _clickAction.Action?.Disable();

    public void InitCursorTextures(float scaleFactor)
    {
        if (!IsImpacted()) return;
        // The two factors multiply: 3 with an option of 1.5 draws the sprite at 4.5 times its
        // size.
        cursorTexture = ScaleTexture(_cursor, _defaultScaleFactor * scaleFactor);
        if (_clickCursor is not null) clickCursorTexture = ScaleTexture(_clickCursor, _defaultScaleFactor * scaleFactor);
        // A rebuild ends on the normal picture, even if the size changes during a click.
        SetCursor(cursorTexture);
    }

    public void SetCursor(SKImage? texture)
    {
        if (!IsImpacted()) return;
        // The authored fraction becomes whole pixels: (0.5, 0.25) on a 48 by 48 image gives (24,
        // 12). Without an image the fraction is used unscaled.
        var hotspot = GetHotspot(texture);
        Cursor.SetPicture(texture, new SKPointI((int)hotspot.X, (int)hotspot.Y));
    }

    /// <summary>The pixel that points; it is authored as a part of the picture's size.</summary>
    public Vector2 GetHotspot(SKImage? texture) => texture is null ? _hotspot : _hotspot * new Vector2(texture.Width, texture.Height);

    public bool IsImpacted() => !Utils.IsMobilePlateform(true);

    public void HandledLockState(int state) => Cursor.Confined = InputOptions.ToCursorLockMode((InputOptions.CursorLock)state);

    static SKImage ScaleTexture(Sprite picture, float scale) => ArtLibrary.Instance.Image(picture.Path, scale, SKColors.White).Image;
}
