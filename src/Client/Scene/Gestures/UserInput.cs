namespace Vantor.Game;

/// <summary>The fingers on the screen, and the state of the finger that plays a card in a battle. The left mouse button counts as a finger.</summary>
public sealed partial class UserInput : Sys_Singleton<UserInput>
{
    // The state of the selected card and of the finger that plays it.
    private bool mouseUpHero;
    private bool mouseDownHero;
    private bool mouseDownCard;
    private bool mouseUI;

    /// <summary>The last screen position of the finger that plays a card. It is kept after the touch, because the battle may read it later.</summary>
    public Vector2 CardFingerPosition { get; set; }

    /// <summary>Whether the first finger has gone down in this frame.</summary>
    public bool mouseDown() => Phase(0) == TouchPhase.Began;

    /// <summary>Whether the first finger is moving. A finger that rests doesn't count.</summary>
    public bool mouseHoldDown() => mouseMove(0);

    /// <summary>Whether the first finger was lifted in this frame.</summary>
    public bool mouseUp() => Phase(0) == TouchPhase.Ended;

    public int touchCount() => Input.Touches.Length;

    /// <summary>Returns the position of a finger in screen points; zero if there is no such finger.</summary>
    public Vector3 mousePostion(int num) => num < touchCount() ? new Vector3(Input.Touches[num].Position, 0) : default;

    /// <summary>Whether a finger has moved in this frame.</summary>
    /// <param name="num">Index of the finger, from 0.</param>
    public bool mouseMove(int num) => Phase(num) == TouchPhase.Moved;

    /// <summary>Sets whether a hero's card is selected in a battle.</summary>
    public void SetDownCard(bool isDown) => mouseDownCard = isDown;

    /// <summary>Whether a hero's card is selected in a battle.</summary>
    public bool GetDownCard() => mouseDownCard;

    /// <summary>Sets whether the finger with the card has gone down or moved.</summary>
    public void SetDownHero(bool isDown) => mouseDownHero = isDown;

    /// <summary>Whether the finger with the card has gone down or moved since the battle last checked.</summary>
    public bool GetDownHero() => mouseDownHero;

    /// <summary>Sets whether the finger with the card was lifted.</summary>
    public void SetUpHero(bool isUp) => mouseUpHero = isUp;

    /// <summary>Whether the finger with the card was lifted.</summary>
    public bool GetUpHero() => mouseUpHero;

    /// <summary>Sets whether the finger with the card is over a control.</summary>
    public void SetMouseUI(bool isOver) => mouseUI = isOver;

    /// <summary>Whether the finger with the card is over a control.</summary>
    public bool GetMouseUI() => mouseUI;

    private static TouchPhase? Phase(int touch) => touch < Input.Touches.Length ? Input.Touches[touch].Phase : null;
}
