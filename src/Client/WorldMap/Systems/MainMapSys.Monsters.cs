using System.Globalization;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>The part for monsters that exist only in this client: those of the tutorial and of quests.</content>
public sealed partial class MainMapSys
{
    /// <summary>Creates the monsters of the tutorial. Returns their ids.</summary>
    public List<ulong> SpawnNewGuideMonsters()
    {
        var center = GlobalInfo.MonsterPos.Split(',').Select(static number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return Spawn(ConverterExtension.ConvertToNewGuidePrivateMonsterData(
            GlobalInfo.GuideMonster, GlobalInfo.MonsterRange, center[0], center[1], GlobalInfo.MonsterNum));
    }

    /// <summary>Creates the monsters that a step of a quest requires. Returns their ids.</summary>
    public List<ulong> SpawnQuestMonsters(QuestStepInfo step)
    {
        if ((Goal)step.SubType != Goal.Monsters)
        {
            return [];
        }
        var monsters = step.ConvertToPrivateMonsterDatas();
        WorldMapSystem.LogWarning("SpawnQuestMonsters: Count:{0} Pos:{1}:", monsters.Count, monsters.FirstOrDefault()?.cellPos);
        return Spawn(monsters);
    }

    /// <summary>Removes monsters from the map, without showing their death.</summary>
    public void KillQuestMonsters(List<ulong> ids)
    {
        foreach (var id in ids)
        {
            mHomeLayerLogic.RemoveFromResidentRoleCache(EUnitType.PrivateMonster, id); // without this, the monster would stay loaded and couldn't be removed
            mHomeLayerLogic.RemoveUnitLogic(EUnitType.PrivateMonster, id);
            LocalMonsterData.NotifyRemoveVaildId(id); // makes the id free again
        }
        WorldMapSystem.LogWarning("KillQuestMonsters: Count:{0} ID:{1}:", ids.Count, ids.FirstOrDefault());
    }

    /// <summary>Removes all monsters of quests and of the tutorial from the map, without showing their death.</summary>
    public void KillAllQuestMonsters()
    {
        KillQuestMonsters([.. mHomeLayerLogic.data.GetUnitDatas(EUnitType.PrivateMonster).Select(static monster => monster.id)]);
        WorldMapSystem.LogWarning("KillAllQuestMonsters");
    }

    /// <summary>Gives monsters ids and puts them on the map. Returns the ids.</summary>
    private List<ulong> Spawn(List<PrivateMonsterData> monsters)
    {
        foreach (var monster in monsters)
        {
            monster.id = LocalMonsterData.vaildId; // the lowest free id
            LocalMonsterData.NotifyAddVaildId(monster.id);
            AddResident(monster);
        }
        return monsters.ConvertAll(static monster => monster.id);
    }
}
