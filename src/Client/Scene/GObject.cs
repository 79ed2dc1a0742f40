namespace Vantor.Game;

/// <summary>Base class for the components of buildings, figures, and maps.</summary>
public partial class GObject : Component;
