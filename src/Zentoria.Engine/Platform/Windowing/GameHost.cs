using R3;
using SDL;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Sdl;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>Runs an application in a window until it quits.</summary>
public static class GameHost
{
    public static void Run(App app, GameWindow window)
    {
        using var _ = app.Enter();
        app.Services.Add<IScreen>(window);
        app.Services.Add<ISystemCursor>(window.Cursor);
        using var devices = new SdlDevices(window, InputSystem.Instance);
        using var polling = app.Steps.Add(FramePhase.Events, () => Poll(window, devices));
        using var closing = window.Events.Where(static happened => happened is WindowCloseRequested).Subscribe(_ => app.Quit());

        var before = SDL_GetTicksNS();
        while (!app.QuitRequested)
        {
            var now = SDL_GetTicksNS();
            app.RunFrame((now - before) / 1e9);
            before = now;
            window.ShowFrame();
        }
    }

    static unsafe void Poll(GameWindow window, SdlDevices devices)
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            if (!window.Accept(happened)) devices.Accept(happened);
        devices.EndPoll();
    }
}
