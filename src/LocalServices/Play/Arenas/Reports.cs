using ArenaMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <summary>The player's reports of his battles against others. They come as mails, from which a battle can be watched again.</summary>
internal sealed class Reports(Session session)
{
    private const int _most = 30;

    /// <summary>The oldest reports make room for new ones.</summary>
    /// <param name="title">The number of a text: what kind of battle it was.</param>
    /// <param name="points">What the battle has brought or cost.</param>
    /// <param name="battle">Where it is kept.</param>
    public void Add(int title, WAR_ALIGNMENT opponent, bool hasWon, int points, IReadOnlyCollection<QuestReward> loot, ulong battle)
    {
        var attacker = Describe(session.Player);
        attacker.EarnPoint = points;
        Purse.List(loot, [], attacker.ResourceData);
        Add(title, attacker, opponent, new() { Winner = hasWon ? attacker.UserId : opponent.UserId, BattleId = battle, TimeStamp = session.Clock.Seconds });
    }

    /// <summary>The player was attacked while he was away. Nobody has seen that battle.</summary>
    /// <param name="loss">What he has lost.</param>
    public void AddDefence(int title, PlayerState attacker, bool hasWon, IReadOnlyCollection<QuestReward> loss, long time)
    {
        var defender = Describe(session.Player);
        Purse.List(loss, [], defender.ResourceData);
        Add(title, Describe(attacker), defender, new() { Winner = hasWon ? defender.UserId : attacker.Role.UserId, TimeStamp = time });
    }

    private void Add(int title, WAR_ALIGNMENT attacker, WAR_ALIGNMENT defender, WAR_RESULT result)
    {
        var mails = session.Player.Mailbox.MailData;
        var old = mails.Where(static mail => mail.Type == (int)MAIL_TYPE.MtBattlefield).SkipLast(_most - 1).ToList();
        old.ForEach(mail => mails.Remove(mail));
        session.Mails.Send(session.Player.Role.UserId, new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtBattlefield,
            Name = title,
            Battle = new BATTLEFIELD { Type = WAR_TYPE.WtLoot, Attacker = attacker, Defender = defender, Result = result },
        });
    }

    public static WAR_ALIGNMENT Describe(ARENA_MATCH_DATA rival) => new()
    {
        UserId = rival.UserId,
        Name = rival.Name,
        Level = (int)rival.Level,
        FightingPower = (ulong)rival.Power,
        Face = rival.FaceId,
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
