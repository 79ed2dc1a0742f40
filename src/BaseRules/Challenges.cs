using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Arena;

/// <summary>The challenges that a player can still use in the showdown arena. Used challenges come back one after the other.</summary>
/// <param name="Since">When the wait for the next challenge began, in seconds of the server clock. Has no meaning while the player has the maximum.</param>
public readonly record struct Challenges(int Left, long Since)
{
    /// <summary>Returns the challenges at the given time, including those that have come back by then.</summary>
    public Challenges At(long now, ArenaBaseInfo rules)
    {
        // AddTime is the number of seconds until one challenge comes back.
        var regained = Left < rules.MaxNum && rules.AddTime > 0 ? Math.Max(0, (now - Since) / rules.AddTime) : 0;
        if (regained == 0)
        {
            return this;
        }
        return Left + regained > rules.MaxNum ? new(rules.MaxNum, 0) : new(Left + (int)regained, Since + (regained * rules.AddTime));
    }

    /// <summary>Returns the challenges after the player has used one.</summary>
    public Challenges Use(long now, ArenaBaseInfo rules) => new(Left - 1, Left >= rules.MaxNum ? now : Since);

    /// <summary>Returns the challenges after the player has bought one.</summary>
    public Challenges Buy(ArenaBaseInfo rules) => new(Left + 1, Left + 1 >= rules.MaxNum ? 0 : Since);
}
