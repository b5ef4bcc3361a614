using System.Text;

namespace Zentoria.Engine.Content.Art;

/// <summary>What is seen where a drawing is missing.</summary>
static class StandIn
{
    public static SvgPicture Picture { get; } = SvgPicture.Read(new MemoryStream(Encoding.UTF8.GetBytes(
        """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
          <rect x="3" y="3" width="58" height="58" rx="8" fill="#F9DDD5" stroke="#B33623" stroke-width="5" stroke-dasharray="9 6"/>
          <path d="M20 20L44 44M44 20L20 44" stroke="#B33623" stroke-width="7" stroke-linecap="round"/>
        </svg>
        """)), "stand-in");
}
