using BuildingMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;

namespace Vantor.Sys.LayoutManager;

/// <summary>The saved layouts of the player's island. Slots count from 0 here, but from 1 in messages.</summary>
public sealed partial class LayoutManagerSys : Sys_Singleton<LayoutManagerSys>, ISubSys
{
    /// <summary>The first id for buildings that can be removed. Lower ids belong to buildings that can't.</summary>
    private const int _firstRemovableId = 10;

    /// <summary>The saved layouts, by slot.</summary>
    private readonly Dictionary<uint, LAYOUT_INFO> LayoutList = [];

    /// <summary>Slot of the layout in use.</summary>
    public uint CurLayoutId { get; private set; }

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_LAYOUT_INFO.Parser, ON_MSG_DBSERVER_LAYOUT_INFO);
        Hear(MSG_RESP_LAYOUT_USE.Parser, ON_MSG_RESP_LAYOUT_USE);
        Hear(MSG_RESP_LAYOUT_SAVE.Parser, ON_MSG_RESP_LAYOUT_SAVE);
        Hear(MSG_RESP_LAYOUT_COPY.Parser, ON_MSG_RESP_LAYOUT_COPY);
    }

    public void Clear() => LayoutList.Clear();

    /// <summary>Returns the layout in a slot; null if the server has none.</summary>
    public LAYOUT_INFO? GetLayout(uint Id) => LayoutList.GetValueOrDefault(Id);

    /// <summary>Asks the server to apply a layout to the island. Always returns 0.</summary>
    public int UseLayout(uint slot)
    {
        RequestUseLayout(slot);
        return 0;
    }

    /// <summary>Sends a layout to the server. Returns 0 if it was sent, 2 if it is empty, 3 if it lacks a building that must stay on the island.</summary>
    public int SaveLayout(LAYOUT_INFO layout)
    {
        if (layout.Data.Count == 0)
        {
            return 2;
        }
        if (CountFixed(layout) != CountFixed(GetLayout(CurLayoutId)))
        {
            return 3;
        }
        RequestSaveLayout(layout);
        return 0;
    }

    /// <summary>Asks the server to copy a layout into another slot. Always returns 0.</summary>
    public int CopyLayout(uint from, uint to)
    {
        RequestCopyLayout(from, to);
        return 0;
    }

    public void RequestUseLayout(uint slot) => Send(new MSG_REQUEST_LAYOUT_USE { LayoutIdx = slot + 1 });

    public void RequestSaveLayout(LAYOUT_INFO layout)
    {
        var copy = layout.Clone();
        copy.LayoutIdx++;
        SendOnce<MSG_RESP_LAYOUT_SAVE>(new MSG_REQUEST_LAYOUT_SAVE { Data = copy });
    }

    public void RequestCopyLayout(uint from, uint to) =>
        SendOnce<MSG_RESP_LAYOUT_COPY>(new MSG_REQUEST_LAYOUT_COPY { FromIdx = from + 1, ToIdx = to + 1 });

    /// <summary>Gives the buildings of the layout in use the same ids as the server does, and adapts the island to the layout.</summary>
    public void ReorderCurLyaout()
    {
        var nextId = (uint)_firstRemovableId;
        foreach (var entry in GetLayout(CurLayoutId)?.Data ?? [])
        {
            var fixedId = BuildingSys.GetInstance().GetFixedBuildingIndexId(entry.BuildingId);
            entry.IndexID = fixedId > 0 ? (uint)fixedId : nextId++;
        }
        ResetCurLyaout();
    }

    /// <summary>Adapts the buildings and heroes of the island to the layout in use.</summary>
    public void ResetCurLyaout()
    {
        BuildingSys.GetInstance().ResetBuildingData();
        HeroSys.GetInstance().ResetHeroBase();
    }

    /// <summary>Copies the current state of a building into the layout in use.</summary>
    public void UpdateBuilding(int ServerId)
    {
        if (GetLayout(CurLayoutId) is not { } layout || BuildingSys.GetInstance().GetBuildingData(ServerId) is not { } building)
        {
            return;
        }
        var entry = layout.Data.FirstOrDefault(entry => entry.IndexID == ServerId);
        if (entry == null)
        {
            entry = new LAYOUT_DATA { IndexID = (uint)ServerId };
            layout.Data.Add(entry);
        }
        entry.BuildingId = building.BuildingId;
        entry.PosX = building.PosX;
        entry.PosY = building.PosY;
        entry.HeroId = HeroSys.GetInstance().GetHeroDataByBaseId(ServerId)?.HeroId ?? 0;
    }

    /// <summary>Removes a building from the layout in use.</summary>
    public void DeleteBuilding(int ServerId)
    {
        if (GetLayout(CurLayoutId)?.Data is { } entries && entries.FirstOrDefault(entry => entry.IndexID == ServerId) is { } entry)
        {
            entries.Remove(entry);
        }
    }

    /// <summary>Returns how many buildings of a layout can't be removed.</summary>
    private static int CountFixed(LAYOUT_INFO? layout)
    {
        var kinds = SchemeMgr.singleton.GetBuildingInfoMgr();
        return layout?.Data.Count(entry => kinds.GetBuildingBaseInfo(entry.BuildingId)?.WhetherRemove == 0) ?? 0;
    }

    private void ON_MSG_DBSERVER_LAYOUT_INFO(MSG_DBSERVER_LAYOUT_INFO push)
    {
        LayoutList.Clear();
        CurLayoutId = push.UsingLayoutIdx - 1;
        foreach (var layout in push.Data)
        {
            StoreLayout(layout);
        }
    }

    private void ON_MSG_RESP_LAYOUT_USE(MSG_RESP_LAYOUT_USE reply)
    {
        if (reply.RetCode == 0)
        {
            CurLayoutId = reply.LayoutIdx - 1;
            ReorderCurLyaout();
        }
        Post(SysMessageTypes.SMT_LayoutManager_Use, reply.RetCode, CurLayoutId);
    }

    private void ON_MSG_RESP_LAYOUT_SAVE(MSG_RESP_LAYOUT_SAVE reply)
    {
        var slot = 0u;
        if (reply.RetCode == 0)
        {
            slot = StoreLayout(reply.Data);
            if (slot == CurLayoutId)
            {
                ResetCurLyaout();
            }
        }
        Post(SysMessageTypes.SMT_LayoutManager_Save, reply.RetCode, (int)slot);
    }

    private void ON_MSG_RESP_LAYOUT_COPY(MSG_RESP_LAYOUT_COPY reply)
    {
        if (reply.RetCode == 0 && GetLayout(reply.FromIdx - 1) is { } source)
        {
            var copy = source.Clone();
            copy.LayoutIdx = reply.ToIdx;
            var slot = StoreLayout(copy);
            if (slot == CurLayoutId)
            {
                ReorderCurLyaout();
            }
            CopyShot(source.LayoutIdx, slot); // the saved picture of the layout
        }
        Post(SysMessageTypes.SMT_LayoutManager_Copy, reply.RetCode);
    }

    /// <summary>Stores a layout from the server, and changes the number of its slot to count from 0. Returns this number.</summary>
    private uint StoreLayout(LAYOUT_INFO layout)
    {
        layout.LayoutIdx--;
        LayoutList[layout.LayoutIdx] = layout;
        return layout.LayoutIdx;
    }
}
