namespace Vantor.Game.Role;

/// <summary>Base class for the components of the figures of heroes and soldiers.</summary>
public abstract class RoleBase : GObject;
