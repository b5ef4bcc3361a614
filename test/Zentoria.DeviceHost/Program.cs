using Zentoria.DeviceHost;
using R3;
using SkiaSharp;
using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform.Windowing;

// Opens a window and writes down what reaches it, one line each. Ends with the Escape key or the window.
// Arguments: the surface (Automatic, Gpu, Cpu), then "pad" to play with a virtual gamepad.
using var app = new App();
using var window = new GameWindow(new WindowOptions { Title = "Devices", Width = 640, Height = 360, Surface = Enum.Parse<SurfaceKind>(args[0]) });
window.FrameLimit = 60;
var input = InputSystem.Instance;
using var pad = args.Contains("pad") ? new VirtualPad() : null;

input.DeviceChanged.Subscribe(change => Say($"{change.Device.Name} {change.Kind}"));
input.ControlChanged.Where(control => control is not DeltaControl && control.Name != "anyKey")
    .Subscribe(control => Say($"{control.Path} {control.State.X:0.##} {control.State.Y:0.##}"));
window.Events.Subscribe(happened => Say(happened.ToString()));
input.AfterUpdate.Subscribe(_ => AfterInput());
app.Steps.Add(FramePhase.Draw, Draw);
Say($"Renderer {window.Renderer}");
GameHost.Run(app, window);

void AfterInput()
{
    if (input.Keyboard is { TypedText: not "" and var text }) Say($"Typed {text}");
    if (input.Keyboard?[Key.Escape].WasPressedThisFrame == true) app.Quit();
    pad?.Play(app.Time.FrameCount);
}

void Draw()
{
    if (window.Canvas is not { } canvas) return;
    using var paint = new SKPaint { Color = SKColors.Orange, IsAntialias = true };
    canvas.Clear(SKColors.MidnightBlue);
    canvas.DrawCircle(input.Pointer.Position.X, window.Size.Height - input.Pointer.Position.Y, 12, paint);
    var stick = (input.Gamepad?.LeftStick.Value ?? Vector2.Zero) * 60;
    paint.Color = SKColors.LightGreen;
    canvas.DrawCircle(window.Size.Width / 2f + stick.X, window.Size.Height / 2f - stick.Y, 20, paint);
}

static void Say(string line) => Console.WriteLine(line);
