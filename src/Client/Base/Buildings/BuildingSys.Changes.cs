using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.Sys.LayoutManager;

namespace Vantor.Sys.Building;

/// <content>The part that adds, removes and changes buildings, and updates production and storage accordingly.</content>
public sealed partial class BuildingSys
{
    /// <summary>Rebuilds the island by the layout in use. Existing buildings keep their level and their upgrade.</summary>
    public void ResetBuildingData()
    {
        var layouts = LayoutManagerSys.GetInstance();
        if (layouts.GetLayout(layouts.CurLayoutId) is not { } layout)
        {
            return;
        }
        var assigned = LayoutMatch.Assign(_BuildingInfoMgr.aBuildingInfoList, layout.Data.Select(static entry => entry.BuildingId), BuildingDataList,
            static building => (building.IndexId, building.BuildingId));
        // Each entry of the layout with its building; null if the player doesn't have one yet.
        var entries = layout.Data.Zip(assigned, static (entry, building) => (Entry: entry, Building: building)).ToList();
        BuildingDataList.FindAll(building => !assigned.Contains(building)).ForEach(RemoveBuilding); // the layout doesn't contain them
        var newIds = entries.Where(pair => pair.Building != null).ToDictionary(pair => pair.Building!.IndexId, pair => (int)pair.Entry.IndexID);
        Renumber(newIds);
        BuildingDataList.Clear();
        foreach (var (entry, building) in entries)
        {
            if (building == null)
            {
                var level = Math.Max(0, GetBuildingCardLevel(entry.BuildingId)); // -1 while this kind of building is locked
                AddBuilding((int)entry.IndexID, entry.BuildingId, (short)level, (uint)entry.PosX, (uint)entry.PosY, secondsLeft: 0);
                continue;
            }
            BuildingDataList.Add(building);
            building.PosX = (ushort)entry.PosX;
            building.PosY = (ushort)entry.PosY;
            ChangeKindAndLevel(building, entry.BuildingId, building.Level); // the layout can contain another look of the core
        }
    }

    private BuildingData AddBuilding(int indexId, int buildingId, short level, uint x, uint y, float secondsLeft)
    {
        var building = new BuildingData
        {
            IndexId = indexId,
            BuildingId = buildingId,
            Level = level,
            PosX = (ushort)x,
            PosY = (ushort)y,
            EndTime = secondsLeft, // despite its name, EndTime is the time that is left
            aInfo = _BuildingInfoMgr.GetBuildingInfo(buildingId, level),
        };
        ResetDuration(building);
        BuildingDataList.Add(building);
        if (_BuildingInfoMgr.GetBuildingBaseInfo(buildingId)?.WhetherRemove == 0)
        {
            FixedBuildingList[KindWithoutLook(buildingId)] = indexId;
        }
        if (level >= 0) // -1 during the first construction
        {
            ResourceBuildingSys.GetInstance().AddBuilding(indexId, buildingId, level);
        }
        return building;
    }

    private void RemoveBuilding(BuildingData building)
    {
        if (building.Level >= 0) // -1 during the first construction
        {
            ResourceBuildingSys.GetInstance().RemoveBuilding(building.IndexId, building.BuildingId, building.Level);
        }
        DeleteBuildingData(building.IndexId);
    }

    /// <summary>Removes a building that was deleted on the server.</summary>
    private void DeleteBuildingCompleted(BuildingData building)
    {
        if (HeroSys.GetInstance().GetHeroDataByBaseId(building.IndexId) is { } guard)
        {
            HeroSys.GetInstance().UnbindHero(guard.HeroId);
        }
        RemoveBuilding(building);
        SelfSceneController.GetInstance().DeleteBuilding_Callback(building.IndexId, building.BuildingId);
        LayoutManagerSys.GetInstance().DeleteBuilding(building.IndexId);
        Post(SysMessageTypes.SMT_Builidng_DelBuilding, building.BuildingId);
    }

    /// <summary>Changes the kind and level of a building, and updates production and storage.</summary>
    private void ChangeKindAndLevel(BuildingData building, int buildingId, int level)
    {
        // No production or storage has to be removed: a core of another kind only looks different, and a building under construction has none yet.
        if (building.IsCenter || building.Level < 0)
        {
            building.BuildingId = buildingId;
            SetLevel(building, level);
            return;
        }
        var resources = ResourceBuildingSys.GetInstance();
        if (building.BuildingId != buildingId || building.Level != level)
        {
            resources.RemoveBuilding(building.IndexId, building.BuildingId, building.Level);
            building.BuildingId = buildingId;
            building.Level = -1; // so that SetLevel adds the production and storage again
            SetLevel(building, level);
        }
    }

    /// <summary>Gives all buildings new ids.</summary>
    /// <param name="newIds">The new id of each building, by its old id.</param>
    private void Renumber(Dictionary<int, int> newIds)
    {
        foreach (var building in BuildingDataList)
        {
            building.IndexId = newIds[building.IndexId];
        }
        ResourceBuildingSys.GetInstance().Renumber(newIds);
        // The entries that say whether a hero camp's flag is raised get the new ids, too.
        var camps = HeroBaseMsg.Data.Where(camp => newIds.ContainsKey((int)camp.IndexId)).ToList();
        camps.ForEach(camp => camp.IndexId = (uint)newIds[(int)camp.IndexId]);
        HeroBaseMsg = new() { Data = { camps } };
    }
}
