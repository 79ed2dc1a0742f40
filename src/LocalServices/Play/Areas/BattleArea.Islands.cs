using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <content>
/// The part for attacks on other players' islands. In a raid, the server chooses the opponent, and the player wins gold and crystal. In duels and in
/// battles on the borderland map, the opponent is already chosen.
/// </content>
internal sealed partial class BattleArea
{
    private readonly SimulatedPlayers _simulatedPlayers;

    /// <summary>Index of the latest raid opponent in the list of candidates.</summary>
    private int _raidOpponentIndex;

    /// <summary>
    /// Leads the player into a battle against another player's island. For a raid, ignores <paramref name="target"/> and chooses the opponent. Returns null
    /// if there is no such player.
    /// </summary>
    public Battle? Attack(E_CombatType kind, ulong target)
    {
        var opponent = kind == E_CombatType.Plunder ? ChooseRaidOpponent() : _simulatedPlayers.Find(target);
        if (opponent == null)
        {
            Send(new MSG_RESP_BATTLE { Error = BATTLE_ERROR_TYPE.EtNoExist });
            return null;
        }
        if (kind == E_CombatType.Plunder)
        {
            Player.RaidedAt = 0; // players who attack lose the protection that their own island got when it was raided
        }
        Send(new MSG_RESP_PREPARE_BATTLE { BattleType = (uint)kind });
        BeginAgainst(kind, opponent);
        return _battle;
    }

    /// <summary>Replaces the opponent of a raid that hasn't started yet.</summary>
    private void ReplaceRaidOpponent()
    {
        if (_battle is not { Kind: E_CombatType.Plunder, StartedAt: 0 })
        {
            Send(new MSG_RESP_BATTLE_CHANGE_TARGET { Error = BATTLE_ERROR_TYPE.EtError });
            return;
        }
        Send(new MSG_RESP_BATTLE_CHANGE_TARGET());
        BeginAgainst(E_CombatType.Plunder, ChooseRaidOpponent());
    }

    /// <summary>
    /// Returns the opponent for the next raid. Takes turns among the strongest opponents whose power isn't too high for the player.
    /// </summary>
    private PlayerState ChooseRaidOpponent()
    {
        const double maxPowerRatio = 1.75; // the opponent's power, divided by the player's
        const int maxCandidates = 4;
        var othersByPower = Session.Raids.Opponents.OrderBy(static other => other.Power.Power).ToList();
        var suitableCount = Math.Max(2, othersByPower.Count(other => other.Power.Power <= maxPowerRatio * Player.Power.Power));
        var first = Math.Max(0, suitableCount - maxCandidates);
        _raidOpponentIndex = (_raidOpponentIndex + 1) % (suitableCount - first);
        return othersByPower[first + _raidOpponentIndex];
    }

    private void BeginAgainst(E_CombatType kind, PlayerState opponent)
    {
        Leave();
        Session.Map.LeaveForBattle();
        var defender = Participants.Defender(opponent, Tables);
        var fullLoot = kind == E_CombatType.Plunder ? LootOf(opponent) : [];
        var loot = fullLoot.ConvertAll(LimitToCapacity).FindAll(static item => item.Num > 0);
        // Before the battle, the client shows these amounts as the loot, and warns the player if there isn't room for all of it.
        defender.Gold = AmountOf(ResourceType.RT_Gold);
        defender.Crystal = AmountOf(ResourceType.RT_Crystal);
        var freeBoxSlots = kind == E_CombatType.Plunder ? Session.Raids.FreeSlots : 0; // counted now, since the reward box of a won raid fills a slot
        _battle = new Battle(NewId(), kind, Participants.Attacker(Player, Tables), defender, PlayerBattleMilliseconds, AllAttackSides)
        {
            GetReward = () => loot,
            // Returns the points that the battle brings. Only raids bring points.
            ApplyResult = hasWon => kind == E_CombatType.Plunder ? Session.Raids.SettleRaid(opponent, hasWon, hasWon ? loot : [], _battle!) : 0,
            // After a raid, 0 makes the client say that there was no free slot for a reward box. A defeat brings no box.
            AddToResult = end => end.ExArg2 = end.EndType == BATTLE_RESULT_TYPE.EAtkWin ? freeBoxSlots : GlobalInfo.PlunderArenaAwardLimit,
        };
        SendBattle(new MSG_RESP_BATTLE { BattleId = _battle.Id, Type = (int)kind });

        long AmountOf(ResourceType type) => fullLoot.Where(item => item.ItemId == -(int)type).Sum(static item => (long)item.Num); // a negative id stands for a resource
    }

    /// <summary>Returns the loot of a raid: a percentage of what the player can store.</summary>
    private List<QuestReward> LootOf(PlayerState opponent)
    {
        const int minPercent = 5;
        var percent = Session.Raids.FreeSlots > 0 ? minPercent + opponent.Role.Level : minPercent;
        return [.. ((ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Crystal]).Select(type =>
            Purse.Resource(type, (int)(Island.Capacity((int)type) * percent / 100)))];
    }

    /// <summary>
    /// Limits one resource of the loot to the amount for which the player has room. The rest is lost; the client warns the player before the battle.
    /// </summary>
    private QuestReward LimitToCapacity(QuestReward item) =>
        new() { ItemId = item.ItemId, Num = (int)Math.Clamp(Island.Capacity(-item.ItemId) - Purse.Amount(item.ItemId), 0, item.Num) };
}
