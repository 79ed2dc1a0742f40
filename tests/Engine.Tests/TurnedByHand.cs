namespace Vantor.Engine.Tests;

/// <summary>A platform whose clock stands still until a test turns it.</summary>
internal sealed class TurnedByHand : IPlatform
{
    public double Clock { get; set; }

    public bool IsCloseRequested => false;

    public void Draw()
    {
    }

    public void Dispose()
    {
    }
}
