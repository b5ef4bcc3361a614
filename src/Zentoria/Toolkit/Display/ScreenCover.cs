using System.Collections;

namespace Zentoria.Toolkit.Display;

/// <summary>How the game covers its screen for a moment. The interface knows how; whoever stands below it asks here.</summary>
public sealed record ScreenCover(Func<IEnumerator?> Draw);
