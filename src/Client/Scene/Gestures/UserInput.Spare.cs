namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UserInput
{
    public int moveMultiTouch() => touchCount();

    /// <summary>One of the first two fingers moves.</summary>
    public bool phaseTouch() => mouseMove(0) || mouseMove(1);
}
