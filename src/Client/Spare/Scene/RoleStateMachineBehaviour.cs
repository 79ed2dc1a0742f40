namespace Vantor.Game.Role;

/// <summary>A state of a hero's animation that can choose at random. The code calls the hero "role".</summary>
public class RoleStateMachineBehaviour : StateBehaviour
{
    public readonly Random rd = new();
}
