namespace Zentoria.Interface.Models;

/// <summary>0 to 1.</summary>
public interface IImageOpacity { float ImageOpacity { get; } }
