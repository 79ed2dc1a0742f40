namespace Vantor.Game.Role;

/// <summary>The base of the figures of heroes and soldiers.</summary>
public abstract class RoleBase : GObject;
