using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for limited periods, such as the hire of a builder or a ban from the chat.</content>
public sealed partial class PlayerState
{
    /// <summary>Name of the periods in <see cref="LimitedPeriods"/> for which the player has hired a builder.</summary>
    internal const string Builder = "builder";

    /// <summary>Name of the periods in <see cref="LimitedPeriods"/> in which the player can't write in the chat.</summary>
    internal const string Mute = "silence";

    /// <summary>
    /// The beginnings of limited periods, such as a ban from the chat, earliest first. The end of the latest period of each kind is stored elsewhere, for
    /// example in <see cref="MutedUntil"/>.
    /// </summary>
    [JsonPropertyName("Lent")] // here and below: the name in files of earlier versions
    public List<Beginning> LimitedPeriods { get; set; } = [];

    /// <summary>Returns the name under which <see cref="LimitedPeriods"/> stores the periods of an island's look.</summary>
    internal static string PeriodNameOf(ST_ACCOUNT_ATTR skin) => $"look {skin.KeyId}";

    /// <summary>
    /// Returns the new end of a period that gets longer. The caller has to store this end. If the period is already over, a new one begins now, and is added
    /// to <see cref="LimitedPeriods"/>.
    /// </summary>
    /// <param name="name">Name of the period, such as <see cref="Builder"/>.</param>
    /// <param name="end">The current end of the period, in seconds of the server clock.</param>
    /// <param name="seconds">Seconds by which the period gets longer.</param>
    internal long Extend(string name, long end, long seconds, long now)
    {
        if (end <= now)
        {
            LimitedPeriods.Add(new(name, now, end));
            end = now;
        }
        return end + seconds;
    }

    /// <summary>
    /// Corrects periods that began while the device's clock was ahead, and so seem to begin in the future. Each keeps its length, but begins now or at the
    /// end of the period before it. So nothing lasts until a distant date, and nothing that was paid for is lost.
    /// </summary>
    internal void CorrectLimitedPeriods(long now)
    {
        Role.BuildQueueExperTime = CorrectEnd(Builder, Role.BuildQueueExperTime);
        MutedUntil = CorrectEnd(Mute, MutedUntil);
        foreach (var skin in Role.SkinInfo.Where(static skin => skin.ExpireTime > 0))
        {
            skin.ExpireTime = CorrectEnd(PeriodNameOf(skin), skin.ExpireTime);
        }

        long CorrectEnd(string name, long end)
        {
            var futurePeriods = LimitedPeriods.FindAll(period => period.Name == name && period.Time > now);
            if (futurePeriods.Count == 0)
            {
                return end;
            }
            LimitedPeriods.RemoveAll(futurePeriods.Contains);
            var totalSeconds = 0L;
            // Adds up the lengths of the periods, from the latest to the earliest.
            for (var i = futurePeriods.Count - 1; i >= 0; i--)
            {
                totalSeconds += Math.Max(0, end - futurePeriods[i].Time);
                end = futurePeriods[i].PreviousEnd;
            }
            return Extend(name, end, totalSeconds, now);
        }
    }

    /// <summary>The beginning of a limited period.</summary>
    /// <param name="Name">Name of the period, such as <see cref="Builder"/>.</param>
    /// <param name="Time">When the period began, in seconds of the server clock.</param>
    /// <param name="PreviousEnd">
    /// When the period before this one ended; 0 if there was none. Always 0 for bans from the chat, because a new ban replaces the previous one.
    /// </param>
    public sealed record Beginning(
        [property: JsonPropertyName("What")] string Name, long Time, [property: JsonPropertyName("LastEnd")] long PreviousEnd);
}
