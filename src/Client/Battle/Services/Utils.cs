using BattleServerMsg;

namespace Vantor.Battle.Services;

/// <summary>Creates armies from the table of dungeons, for battles without a server.</summary>
public static class Utils
{
    /// <summary>Creates the buildings and heroes of a dungeon, and returns its table row.</summary>
    /// <param name="createTag">1 if the heroes enter the field on their own; 0 if the player sends them.</param>
    public static DungeonInfo GetDungeonInfoArmies(int dungeonId, int createTag, out List<ST_BUILD> builds, out List<ST_HERO> heroes)
    {
        var dungeon = SchemeMgr.singleton.GetDungeonInfoMgr().GetDungeonInfo(dungeonId) ??
            throw new KeyNotFoundException($"there is no dungeon {dungeonId} in the table of dungeons");
        builds = [];
        heroes = [];
        foreach (var building in dungeon.DungeonBuildingInfoList)
        {
            var newBuilding = new ST_BUILD
            {
                ArmyId = Utility.GetActorID(),
                ConfigId = building.BuildingID,
                Level = building.BuildingLevel - 1, // messages count the levels of buildings from 0
                PosX = building.PosX,
                PosY = building.PosY,
                DefMode = building.e_PlanMode,
            };
            heroes.AddRange(building.characters.Select(hero => new ST_HERO
            {
                ArmyId = $"{dungeonId}{hero.CharacterID}".ToInt(0), // unique, because a dungeon has each hero only once
                ConfigId = hero.CharacterID,
                Level = hero.CharacterLevel,
                BaseId = newBuilding.ArmyId,
                Star = hero.Star,
                CreateTag = createTag,
                BreakLevel = hero.BreakLv,
                RuneId = hero.RuneID,
                RuneLv = hero.RuneLV,
                HandhookLevel = hero.HeroMapLv,
                Core = hero.Core, // 1 if the attacker must defeat this hero, like the island's core
            }));
            builds.Add(newBuilding);
        }
        return dungeon;
    }
}
