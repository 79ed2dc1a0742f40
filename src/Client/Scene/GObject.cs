using Vantor.Data.Game;

namespace Vantor.Game;

/// <summary>The base of the components that stand for buildings, figures and maps.</summary>
public class GObject : Component
{
    public GData? Data;
}
