namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UserInput
{
    /// <summary>Returns the number of fingers on the screen, whether they move or not.</summary>
    public int moveMultiTouch() => touchCount();

    /// <summary>Whether one of the first two fingers is moving.</summary>
    public bool phaseTouch() => mouseMove(0) || mouseMove(1);
}
