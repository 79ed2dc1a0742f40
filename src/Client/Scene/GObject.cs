namespace Vantor.Game;

/// <summary>Base class for the figures on islands, and for the views of the player's island and of a battle.</summary>
public partial class GObject : Component;
