namespace Vantor.Engine;

/// <summary>Where in the frame a wait ends.</summary>
public enum WaitPhase
{
    Frame,
    FixedStep,
    EndOfFrame,
}

/// <summary>What a routine can yield to wait for; derive from it for a wait of one's own (a load, a web request).</summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new Moment(WaitPhase.EndOfFrame);
    public static readonly Wait FixedStep = new Moment(WaitPhase.FixedStep);

    public virtual WaitPhase Phase => WaitPhase.Frame;

    public abstract bool IsOver { get; }

    /// <summary>Game time, counted from this call.</summary>
    public static Wait Seconds(float seconds) => new GameTime(Time.Now + seconds);

    /// <summary>Asked once a frame.</summary>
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
