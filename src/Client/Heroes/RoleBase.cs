namespace Vantor.Game.Role;

/// <summary>Base class for components on the models of heroes and soldiers.</summary>
public abstract class RoleBase : GObject;
