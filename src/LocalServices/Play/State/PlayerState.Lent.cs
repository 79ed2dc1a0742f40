namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    internal const string Builder = "builder";
    internal const string Silence = "silence";

    /// <summary>Whenever something began that the player has for some time only, the latest last.</summary>
    public List<Beginning> Lent { get; set; } = [];

    internal static string NameOf(ST_ACCOUNT_ATTR look) => $"look {look.KeyId}";

    /// <summary>While there is time left, more of it is added. Otherwise it begins now.</summary>
    /// <param name="end">So far.</param>
    /// <returns>The end from now on.</returns>
    internal long Extend(string what, long end, long seconds, long now)
    {
        if (end <= now)
        {
            Lent.Add(new(what, now, end));
            end = now;
        }
        return end + seconds;
    }

    /// <summary>
    /// The machine's clock may have been ahead when something began. Put right, it begins now, behind what was left before that: nothing lasts
    /// until that far date, and nothing that was paid for is lost.
    /// </summary>
    internal void ForgetTheFuture(long now)
    {
        Role.BuildQueueExperTime = BeginAgain(Builder, Role.BuildQueueExperTime);
        MutedUntil = BeginAgain(Silence, MutedUntil);
        foreach (var look in Role.SkinInfo.Where(static look => look.ExpireTime > 0))
        {
            look.ExpireTime = BeginAgain(NameOf(look), look.ExpireTime);
        }

        long BeginAgain(string what, long end)
        {
            var future = Lent.FindAll(one => one.What == what && one.Time > now);
            if (future.Count == 0)
            {
                return end;
            }
            Lent.RemoveAll(future.Contains);
            var seconds = 0L;
            for (var i = future.Count - 1; i >= 0; i--) // several, if the date was wrong more than once
            {
                seconds += Math.Max(0, end - future[i].Time);
                end = future[i].LastEnd;
            }
            return Extend(what, end, seconds, now);
        }
    }

    /// <param name="LastEnd">When it had ended before; 0 the first time.</param>
    public sealed record Beginning(string What, long Time, long LastEnd);
}
