namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    internal const string Builder = "builder";
    internal const string Silence = "silence";

    /// <summary>Beginnings of everything that the player has for a limited time, the latest last.</summary>
    public List<Beginning> Lent { get; set; } = [];

    internal static string NameOf(ST_ACCOUNT_ATTR look) => $"look {look.KeyId}";

    /// <summary>Adds time to something that the player has for a limited time, and returns its new end. If it has ended, it begins now.</summary>
    /// <param name="end">Its current end.</param>
    internal long Extend(string name, long end, long seconds, long now)
    {
        if (end <= now)
        {
            Lent.Add(new(name, now, end));
            end = now;
        }
        return end + seconds;
    }

    /// <summary>
    /// Corrects periods that began while the machine's clock was ahead: they begin now, after the rest of an earlier period. So nothing lasts until a
    /// distant date, and nothing that was paid for is lost.
    /// </summary>
    internal void CorrectFuturePeriods(long now)
    {
        Role.BuildQueueExperTime = BeginAgain(Builder, Role.BuildQueueExperTime);
        MutedUntil = BeginAgain(Silence, MutedUntil);
        foreach (var look in Role.SkinInfo.Where(static look => look.ExpireTime > 0))
        {
            look.ExpireTime = BeginAgain(NameOf(look), look.ExpireTime);
        }

        long BeginAgain(string name, long end)
        {
            var future = Lent.FindAll(period => period.What == name && period.Time > now);
            if (future.Count == 0)
            {
                return end;
            }
            Lent.RemoveAll(future.Contains);
            var seconds = 0L;
            for (var i = future.Count - 1; i >= 0; i--) // several, if the clock was wrong more than once
            {
                seconds += Math.Max(0, end - future[i].Time);
                end = future[i].LastEnd;
            }
            return Extend(name, end, seconds, now);
        }
    }

    /// <param name="LastEnd">The previous end; 0 if there was none.</param>
    public sealed record Beginning(string What, long Time, long LastEnd);
}
