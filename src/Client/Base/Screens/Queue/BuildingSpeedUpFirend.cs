namespace Vantor.UI.Build;

/// <summary>Help from friends with a construction. So far no list has it.</summary>
public sealed class BuildingSpeedUpFirend : Component
{
    public Action<uint>? UserItemCallback;
}
