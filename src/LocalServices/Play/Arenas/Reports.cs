using ArenaMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <summary>The reports of the player's battles against others, which are sent as mails.</summary>
internal sealed class Reports(Session session)
{
    private const int _maxReports = 30;

    /// <summary>Adds a report of a battle in which the player has attacked. The oldest reports are deleted to make room.</summary>
    /// <param name="title">Number of the text that names the kind of battle.</param>
    /// <param name="opponent">The attacked player. In the showdown, this can also be an opponent from the design tables.</param>
    /// <param name="points">Points that the battle has brought; negative if it has cost some.</param>
    /// <param name="battle">Number of the saved battle; 0 if it couldn't be saved.</param>
    public void Add(int title, WAR_ALIGNMENT opponent, bool hasWon, int points, IReadOnlyCollection<QuestReward> loot, ulong battle)
    {
        var attacker = Describe(session.Player);
        attacker.EarnPoint = points;
        Purse.AddToMessage(loot, items: [], attacker.ResourceData); // reports only show resources
        Add(title, attacker, opponent, new() { Winner = hasWon ? attacker.UserId : opponent.UserId, BattleId = battle, TimeStamp = session.Clock.Seconds });
    }

    /// <summary>Adds a report of an attack during the player's absence. There is no battle to watch.</summary>
    /// <param name="loss">What the player has lost.</param>
    public void AddDefence(int title, PlayerState attacker, bool hasPlayerWon, IReadOnlyCollection<QuestReward> loss, long time)
    {
        var defender = Describe(session.Player);
        Purse.AddToMessage(loss, items: [], defender.ResourceData);
        Add(title, Describe(attacker), defender, new() { Winner = hasPlayerWon ? defender.UserId : attacker.Role.UserId, TimeStamp = time });
    }

    private void Add(int title, WAR_ALIGNMENT attacker, WAR_ALIGNMENT defender, WAR_RESULT result)
    {
        var mails = session.Player.Mailbox.MailData;
        var old = mails.Where(static mail => mail.Type == (int)MAIL_TYPE.MtBattlefield).SkipLast(_maxReports - 1).ToList();
        old.ForEach(mail => mails.Remove(mail));
        session.Mails.Send(session.Player.Role.UserId, new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtBattlefield,
            Name = title,
            SendTime = result.TimeStamp,
            Battle = new BATTLEFIELD { Type = WAR_TYPE.WtLoot, Attacker = attacker, Defender = defender, Result = result },
        });
    }

    public static WAR_ALIGNMENT Describe(ARENA_MATCH_DATA opponent) => new()
    {
        UserId = opponent.UserId,
        Name = opponent.Name,
        Level = (int)opponent.Level,
        FightingPower = (ulong)opponent.Power,
        Face = opponent.FaceId,
    };

    public static WAR_ALIGNMENT Describe(PlayerState player) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
    };
}
