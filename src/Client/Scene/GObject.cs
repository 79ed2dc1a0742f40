using Vantor.Data.Game;

namespace Vantor.Game;

/// <summary>Base class for the components of buildings, figures, and maps.</summary>
public class GObject : Component
{
    public GData? Data;
}
