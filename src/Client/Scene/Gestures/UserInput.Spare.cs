namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UserInput
{
    public int moveMultiTouch() => touchCount();

    /// <summary>Whether one of the first two fingers is moving.</summary>
    public bool phaseTouch() => mouseMove(0) || mouseMove(1);
}
