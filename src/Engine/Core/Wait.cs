namespace Vantor.Engine;

/// <summary>The phase of the frame in which a wait ends.</summary>
public enum WaitPhase
{
    /// <summary>After the frame's updates, before anything is drawn.</summary>
    Frame,
    FixedStep,
    EndOfFrame,
}

/// <summary>Something that a routine can wait for. Derive from this class for your own waits.</summary>
public abstract class Wait
{
    /// <summary>Waits for the end of the frame, when everything has been drawn.</summary>
    public static readonly Wait EndOfFrame = new Moment(WaitPhase.EndOfFrame);

    /// <summary>Waits for the next fixed step, see <see cref="Time.FixedDelta"/>.</summary>
    public static readonly Wait FixedStep = new Moment(WaitPhase.FixedStep);

    public virtual WaitPhase Phase => WaitPhase.Frame;

    /// <summary>Whether the wait is over. Only checked in its <see cref="Phase"/> of the frame.</summary>
    public abstract bool IsOver { get; }

    /// <summary>Waits for a number of seconds in game time, counted from this call.</summary>
    public static Wait Seconds(float seconds) => new GameTime(Time.Now + seconds);

    /// <summary>Waits until a condition is true. It is checked once per frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    private sealed class Moment(WaitPhase phase) : Wait
    {
        public override WaitPhase Phase => phase;

        public override bool IsOver => true;
    }

    private sealed class GameTime(double end) : Wait
    {
        public override bool IsOver => Time.Now >= end;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        public override bool IsOver => condition();
    }
}
