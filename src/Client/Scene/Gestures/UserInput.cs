namespace Vantor.Game;

/// <summary>The fingers on the screen, and what the input of a battle remembers of them.</summary>
public sealed partial class UserInput : Sys_Singleton<UserInput>
{
    private bool mouseUpHero;
    private bool mouseDownHero;
    private bool mouseDownCard;
    private bool mouseUI;

    /// <summary>Where the finger with the card was last, in screen points. A short touch is over before the battle asks.</summary>
    public Vector2 PointOnField { get; set; }

    public bool mouseDown() => Phase(0) == TouchPhase.Began;

    /// <summary>The first finger moves. One that rests doesn't count.</summary>
    public bool mouseHoldDown() => mouseMove(0);

    public bool mouseUp() => Phase(0) == TouchPhase.Ended;

    public int touchCount() => Input.Touches.Length;

    /// <summary>In screen points; zero for a finger that isn't there.</summary>
    public Vector3 mousePostion(int num) => num < touchCount() ? new Vector3(Input.Touches[num].Position, 0) : default;

    public bool mouseMove(int num) => Phase(num) == TouchPhase.Moved;

    /// <summary>A card to be played is held.</summary>
    public void SetDownCard(bool isDown) => mouseDownCard = isDown;

    public bool GetDownCard() => mouseDownCard;

    /// <summary>The finger with the card is on the field.</summary>
    public void SetDownHero(bool isDown) => mouseDownHero = isDown;

    public bool GetDownHero() => mouseDownHero;

    /// <summary>The finger with the card was lifted.</summary>
    public void SetUpHero(bool isUp) => mouseUpHero = isUp;

    public bool GetUpHero() => mouseUpHero;

    /// <summary>The finger with the card is over a control.</summary>
    public void SetMouseUI(bool isOver) => mouseUI = isOver;

    public bool GetMouseUI() => mouseUI;

    private static TouchPhase? Phase(int touch) => touch < Input.Touches.Length ? Input.Touches[touch].Phase : null;
}
