using SkiaSharp;
using Zentoria.Engine.Platform.Windowing;
using SDL;
using static SDL.SDL3;
var kind = Enum.Parse<SurfaceKind>(args[0]);
using var window = new GameWindow(new WindowOptions { Surface = kind, Width=640, Height=360 });
Console.WriteLine(window.Renderer + " " + window.Size + " " + window.Display + " " + window.Resolutions.Count);
var paint = new SKPaint { Color = SKColors.Orange, IsAntialias = true };
var t = System.Diagnostics.Stopwatch.StartNew();
window.FrameLimit = 60;
for (var i = 0; i < 300; i++) {
  unsafe { SDL_Event e; while (SDL_PollEvent(&e)) Console.WriteLine(e.Type); }
  window.Present(c => { c.Clear(SKColors.CornflowerBlue); c.DrawCircle(window.Size.Width/2f, window.Size.Height/2f, 100, paint); c.DrawRect(0,0,40,20,paint); });
  if (i==100) window.Resize(800,600);
}
Console.WriteLine(t.Elapsed);
