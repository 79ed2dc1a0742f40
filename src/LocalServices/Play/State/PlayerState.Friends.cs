namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    public Friendships Friends { get; set; } = new();
}
