using BattleServerMsg;
using Vantor.Sys.Hero;

namespace Vantor.Battle.Services;

/// <summary>The player's own heroes try themselves on a dungeon, from the buildings of another one.</summary>
public sealed class BuiltInServer_Trial(int ownDungeon, int dungeon) : BuiltInServer(E_CombatType.Trial, 1_200_000_000, 0b100, [ownDungeon, dungeon])
{
    protected override ST_PLAYER_DATA Get_PlayerData(int index)
    {
        var player = base.Get_PlayerData(index);
        player.StartTag = 1;
        player.BOnline = false;
        if (index == 0)
        {
            player.HandhookLv = HeroMapSys.GetInstance().Level;
            player.Armys.Clear();
            player.Armys.AddRange(HeroSys.GetInstance().GetHeroList().Where(static hero => hero.BaseId >= 1).Select(static hero => new ST_HERO
            {
                ArmyId = Utility.GetActorID(),
                ConfigId = hero.HeroId,
                Level = hero.Level,
                BaseId = hero.BaseId,
                Star = hero.Star,
                CreateTag = 1,
                BreakLevel = hero.BreakLv,
                RuneId = hero.RuneId,
                RuneLv = hero.RuneLevel,
                HandhookLevel = hero.MapLevel,
            }));
        }
        return player;
    }

    protected override BATTLE_RESULT_TYPE ResultOf(BattleMessageEnum.BattleEnd end) => (BATTLE_RESULT_TYPE)end.result;
}
