namespace Vantor.Game.Role;

/// <summary>A state of a hero's animation with a random number generator. Does nothing by itself. The code calls the hero "role".</summary>
public class RoleStateMachineBehaviour : StateBehaviour
{
    public readonly Random rd = new();
}
