using BattleServerMsg;
using DuplicateMsg;
using HeroMsg;
using ItemMsg;
using Vantor.LocalServices;
using BattleType = Vantor.Battle.E_CombatType;

namespace Vantor.Tests.Weeks;

/// <content>
/// The part about heroes and battles. The class is an automatic player, who uses the real local servers without a client. Battles aren't computed: the
/// player wins if the opponent's power isn't greater.
/// </content>
internal sealed partial class AutomaticPlayer
{
    /// <summary>The player's power when an opponent was too strong, by the name of the battle. With 3 % more power, the player tries again.</summary>
    private readonly Dictionary<string, ulong> _powerWhenTooWeak = [];

    /// <summary>Number of battles that the player has won today, by their kind.</summary>
    private readonly Dictionary<string, int> _battlesToday = [];

    /// <summary>The day to which <see cref="_battlesToday"/> belongs, counted from 1970.</summary>
    private long _battleDay;

    private List<HERO_INFO> GetBestHeroes(int count)
    {
        var heroTable = Tables.Get<HeroInfoList>()._List;
        return [.. Player.Heroes.Data.Where(static hero => !hero.IsLimitHero)
            .OrderByDescending(hero => (heroTable[hero.HeroId].Quality * 2) + hero.Star + (hero.Level * 0.02)).Take(count)];
    }

    /// <summary>Gets, upgrades or stations one hero. Returns false if none of these is possible now.</summary>
    private bool UpgradeHeroes()
    {
        const int heroCampType = 100;
        const int minTeamSize = 5;
        const double clickSeconds = 3;
        if (!IsOpen(Feature.Heroes))
        {
            return false;
        }
        var heroTable = Tables.Get<HeroInfoList>()._List;
        var camps = Home.Buildings.Where(building => Home.KindOf(building.BuildingId).InType == heroCampType).ToList();
        var team = GetBestHeroes(Math.Max(minTeamSize, camps.Count));
        var hasUpgraded = GetNewHero() || AddStar() || RaiseLevel() || StationHero();
        if (hasUpgraded)
        {
            PassTime(clickSeconds);
        }
        return hasUpgraded;

        // The fragments of a hero have the hero's id as their item id.
        bool GetNewHero() => heroTable.Keys.Any(hero => !_session.Roster.Has(hero) && Amount(hero) > 0 && Request(new MSG_REQUEST_SHARD_TO_HERO { HeroShardId = (uint)hero }));

        bool AddStar() => Player.Heroes.Data.ToList().Exists(hero => heroTable[hero.HeroId].StartInfoList.ElementAtOrDefault(hero.Star) is { } next
            && next.UpStarItem.All(part => Amount(part.ItemId) >= part.ItemNum) && Request(new MSG_REQUEST_STAR_UP { HeroId = hero.HeroId }, diaryEntry: "stars"));

        bool RaiseLevel() => team.MinBy(static hero => hero.Level) is { } lowest && Request(new MSG_REQUEST_LEVEL_UP { HeroId = lowest.HeroId }, diaryEntry: "heroes");

        bool StationHero()
        {
            if (team.Find(static hero => hero.BaseId == 0) is not { } idle || camps.Find(camp => team.TrueForAll(hero => hero.BaseId != camp.IndexId)) is not { } freeCamp)
            {
                return false;
            }
            Request(new MSG_REQUEST_HERO_BIND_BUILDBASE { HeroId = idle.HeroId, BaseId = freeCamp.IndexId });
            return true;
        }
    }

    /// <summary>Fights the next battle, in the order in which a player would choose. Returns false if there is none that the player can win.</summary>
    private bool Fight()
    {
        const int raidsADay = 15;
        const int defencesADay = 3;
        const int minBattleSeconds = 60;
        if (_battleDay != Now / _secondsADay)
        {
            _battleDay = Now / _secondsADay;
            _battlesToday.Clear();
        }
        // Raids and the training for them start in the Sky Arena. Feature.Raids only opens a tab on another screen.
        var canRaid = IsOpen(Feature.SkyArena) && _battlesToday.GetValueOrDefault("raid") < raidsADay;
        return _playEnd - Now > minBattleSeconds && ((canRaid && Train())
            || (canRaid && IsQuestGoal(Goal.RaidsWon) && Raid())
            || FightStage()
            || FightBoss()
            || (IsOpen(Feature.HomelandDefence) && _battlesToday.GetValueOrDefault("defence") < defencesADay && Defend())
            || FightOnWorldMap()
            || (canRaid && Raid()));
    }

    /// <summary>Whether an unfinished quest of the story, the day or the week has this goal.</summary>
    private bool IsQuestGoal(Goal goal) => Player.Quests.Data.Any(quest => quest.Step > 0 && !_session.Quests.IsDone(quest)
        && Tables.Get<QuestInfoList>()._List[quest.Id] is { Type: 1 or 3 or 4 } info && (Goal)info.StepInfoList[quest.Step - 1].SubType == goal);

    private bool FightStage()
    {
        var next = Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Keys)
            .Where(stage => stage > Player.Expedition.Data.CurStageId).DefaultIfEmpty().Min();
        // Stage 100203 is the third one of chapter 2.
        return next > 0 && IsOpen(Feature.Expedition)
            && Fight("stage", next, () => Request(new MSG_REQUEST_KING_EXPEDITION_CHALLENGE { ChapterId = (next - 100_000) / 100, StageId = next }));
    }

    private bool FightBoss()
    {
        var progress = Player.Expedition.Data;
        return IsOpen(Feature.BossRush) && Tables.Get<BossRuchInfoList>()._List.TryGetValue(progress.CurBossStageId + 1, out var boss) && progress.CurStageId >= boss.UnlockStage
            && Fight("boss", boss.Id, () => Request(new MSG_REQUEST_BOSS_RUSH_CHALLENGE { Id = boss.Id }));
    }

    /// <summary>Fights the next training battle. The player must win all of them before the first raid.</summary>
    private bool Train()
    {
        var next = Player.Expedition.Data.NoviceDuplicateIndex + 1;
        return Tables.Get<TrainingCampInfoList>()._List.ContainsKey(next) && Fight("training", next, () => Request(new MSG_REQUEST_NOVICE_DUPLICATE()));
    }

    /// <summary>Raids an island. If its defenders are too strong, the player looks for another island.</summary>
    private bool Raid() => Fight("raid", 0, () =>
    {
        const int maxChanges = 3;
        Request(new MSG_REQUEST_BATTLE { Type = (int)BattleType.Plunder });
        for (var i = 0; i < maxChanges && (ulong)_session.Battles.Current!.Defender.PowerReal > Player.Power.Power; i++)
        {
            Request(new MSG_REQUEST_BATTLE_CHANGE_TARGET { BattleId = _session.Battles.Current.Id });
        }
    });

    /// <summary>Requests a battle from the game server, and wins it. Returns false if the opponent is too strong or there is no battle.</summary>
    /// <param name="number">The stage, boss or training; 0 for battles that can be repeated.</param>
    private bool Fight(string kind, int number, Action request)
    {
        const double battleSeconds = 90;
        var name = $"{kind} {number}";
        if (IsTooWeakFor(name))
        {
            return false;
        }
        request();
        if (_session.Battles.Current is not { } battle) // the server has refused to start the battle
        {
            Diary.RecordFirstTime($"no way to {name}");
            _powerWhenTooWeak[name] = ulong.MaxValue; // the player never tries again
            return false;
        }
        // The player's island can be on one of the sides 2 to 5 of the field. Bit n of OptionalDirection says that side n is free.
        var side = Enumerable.Range(2, 4).FirstOrDefault(side => (battle.Describe().OptionalDirection & (1 << side)) != 0);
        if (side == 0 || (ulong)battle.Defender.PowerReal > Player.Power.Power)
        {
            _powerWhenTooWeak[name] = Player.Power.Power;
            _session.Battles.Leave();
            return false;
        }
        Request(new MSG_REQUEST_BATTLE_START { BattleId = battle.Id, Direct = side });
        PassTime(battleSeconds);
        // The damage and the last frame are made up, because no battle was computed.
        Request(new MSG_REQUEST_BATTLE_END { BattleId = battle.Id, EndType = BATTLE_RESULT_TYPE.EAtkWin, PlayerIds = { _user }, DefCoreDamage = { 1000 }, EndFps = 1000 }, kind);
        RecordVictory(kind, number);
        return true;
    }

    private bool Defend()
    {
        const double roundSeconds = 60;
        const int left = 2; // a side of the field
        var stage = Math.Max(1, Player.Role.HomeDefStage);
        var name = $"defence {stage}";
        if (!Tables.Get<HomeLandDefenseInfoList>()._HomeLandDefenseInfoList.TryGetValue(stage, out var info)
            || Player.Role.HomeDefRound >= info._TowerRoundInfoList.Count || IsTooWeakFor(name))
        {
            return false;
        }
        // DungeonId lists the attackers of a round, as "side,dungeon;side,dungeon". Participants.Defender creates the army of a dungeon, also for attackers.
        var dungeons = Tables.Get<DungeonInfoList>()._List;
        var strongest = info._TowerRoundInfoList.Values.Max(round =>
            round.DungeonId.Split(';').Sum(attacker => Participants.Defender(dungeons[int.Parse(attacker.Split(',')[1])], Tables).PowerReal));
        if ((ulong)strongest > Player.Power.Power)
        {
            _powerWhenTooWeak[name] = Player.Power.Power;
            return false;
        }
        Request(new MSG_REQUEST_HOMELAND_DEFENCE_BATTLE());
        if (_session.Battles.Current is not { } battle)
        {
            return false;
        }
        Request(new MSG_REQUEST_BATTLE_START { BattleId = battle.Id, Direct = left });
        for (var round = 1; round <= info._TowerRoundInfoList.Count; round++)
        {
            PassTime(roundSeconds);
            var result = new MSG_REQUEST_BATTLE_END { BattleId = battle.Id, EndType = BATTLE_RESULT_TYPE.EDefWin, LastSkillFps = round * 100, EndFps = round * 100 };
            result.PlayerIds.Add(_user);
            result.DefCoreDamage.Add(round * 1000);
            Request(result, "defence");
        }
        _session.Battles.Leave();
        RecordVictory("defence", stage);
        return true;
    }

    /// <summary>Plays one of the day's battles on the world map: only passes its time and gives its rewards.</summary>
    private bool FightOnWorldMap()
    {
        // Ids of the drop lists, from which the rewards are drawn at random.
        const int common = 2;
        const int elite = 3;
        const int lord = 7;
        const int borderland = 8;
        // The player wins with more than Power, at most Times a day. These numbers are set here, not read from the tables.
        (string Name, FunctionOpenType RequiredFeature, int Power, int Times, int Seconds, int Drop)[] battles =
        [
            ("elite", Feature.MonsterSiege, 2115, 3, 100, elite),
            ("lord", Feature.MonsterSiege, 11_797, 1, 130, lord),
            ("monster", Feature.MonsterSiege, 1042, 5, 80, common),
            ("borderland", Feature.Borderland, 0, 5, 110, borderland),
        ];
        var battle = Array.Find(battles, battle => IsOpen(battle.RequiredFeature) && Player.Power.Power > (ulong)battle.Power && _battlesToday.GetValueOrDefault(battle.Name) < battle.Times);
        if (battle.Name == null)
        {
            return false;
        }
        PassTime(battle.Seconds);
        RecordChanges(battle.Name, () => _session.Purse.Gain([.. ItemArea.RollDropList(Tables, battle.Drop)]));
        RecordVictory(battle.Name, 0);
        return true;
    }

    private bool IsTooWeakFor(string battle) => _powerWhenTooWeak.TryGetValue(battle, out var power) && Player.Power.Power <= power + (power / 33);

    private void RecordVictory(string kind, int number)
    {
        _battlesToday[kind] = _battlesToday.GetValueOrDefault(kind) + 1;
        Diary.AddToWeek($"{kind} won");
        if (number > 0)
        {
            Diary.RecordFirstTime($"{kind} {number}");
        }
    }
}
