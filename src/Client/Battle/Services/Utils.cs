using BattleServerMsg;

namespace Vantor.Battle.Services;

public static class Utils
{
    /// <summary>What stands and who fights on the ground of a dungeon.</summary>
    /// <param name="createTag">1 for heroes who wait for the enemy; the player lets go his own himself.</param>
    public static DungeonInfo GetDungeonInfoArmies(int dungeonId, int createTag, out List<ST_BUILD> builds, out List<ST_HERO> heroes)
    {
        var dungeon = SchemeMgr.singleton.GetDungeonInfoMgr().GetDungeonInfo(dungeonId) ??
            throw new KeyNotFoundException($"dungeon {dungeonId} is in no table");
        builds = [];
        heroes = [];
        foreach (var building in dungeon.DungeonBuildingInfoList)
        {
            var built = new ST_BUILD
            {
                ArmyId = Utility.GetActorID(),
                ConfigId = building.BuildingID,
                Level = building.BuildingLevel - 1,
                PosX = building.PosX,
                PosY = building.PosY,
                DefMode = building.e_PlanMode,
            };
            heroes.AddRange(building.characters.Select(hero => new ST_HERO
            {
                ArmyId = $"{dungeonId}{hero.CharacterID}".ToInt(0), // nobody stands twice in a dungeon
                ConfigId = hero.CharacterID,
                Level = hero.CharacterLevel,
                BaseId = built.ArmyId,
                Star = hero.Star,
                CreateTag = createTag,
                BreakLevel = hero.BreakLv,
                RuneId = hero.RuneID,
                RuneLv = hero.RuneLV,
                HandhookLevel = hero.HeroMapLv,
                Core = hero.Core,
            }));
            builds.Add(built);
        }
        return dungeon;
    }
}
