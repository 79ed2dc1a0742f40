using HeroMsg;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Role;

namespace Vantor.Sys.Hero;

/// <summary>
/// The resonance: the five strongest heroes guard a crystal, and whoever has a place there fights with the level of the lowest of
/// them. Places are bought one by one, and rest for a while when a hero leaves them.
/// </summary>
public sealed partial class HeroSyncSys : Sys_Singleton<HeroSyncSys>, ISubSys
{
    private readonly HashSet<int> _placed = [];
    private MSG_DBSERVER_HEROINFO _HeroMsgData = new();

    public IReadOnlyList<RESONANCE_SLOT> Slots => _HeroMsgData.ResonanceSlotData;

    /// <summary>How many places are open.</summary>
    public int MaxResonanceSlot => _HeroMsgData.MaxResonanceSlot;

    /// <summary>The guards, the lowest first. At the end stands null for each of them whom the player doesn't have.</summary>
    public List<HeroData?> HeroDataList { get; private set; } = [];

    /// <summary>What the next place costs, or null if all are open.</summary>
    public ResSeatInfo? NextPrice => SchemeMgr.singleton.GetHeroResonateInfoMgr().GetHeroResonateInfo().ResSeatInfoList.ElementAtOrDefault(MaxResonanceSlot);

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_UPDATE_CRYSTAL_GUARD.Parser, ON_MSG_NOTICE_UPDATE_CRYSTAL_GUARD);
        Hear(MSG_RESP_PUT_RESONANCE_SLOT.Parser, ON_MSG_RESP_PUT_RESONANCE_SLOT);
        Hear(MSG_RESP_REMOVE_RESONANCE_SLOT.Parser, ON_MSG_RESP_REMOVE_RESONANCE_SLOT);
        Hear(MSG_RESP_RESET_RESONANCE_SLOT.Parser, ON_MSG_RESP_RESET_RESONANCE_SLOT);
        Hear(MSG_RESP_UNLOCK_RESONANCE_SLOT.Parser, ON_MSG_RESP_UNLOCK_RESONANCE_SLOT);
    }

    public void Clear() => SetHeroMsgData(new());

    /// <summary>The state at login comes with the heroes.</summary>
    public void SetHeroMsgData(MSG_DBSERVER_HEROINFO push)
    {
        _HeroMsgData = push;

        // A server may leave out places where nobody stands.
        var missing = Enumerable.Range(1, push.MaxResonanceSlot).Except(push.ResonanceSlotData.Select(static place => place.Slot)).ToList();
        push.ResonanceSlotData.AddRange(missing.Select(static place => new RESONANCE_SLOT { Slot = place }));
        InitSyncList();
    }

    /// <summary>A place, a guard or the level of a hero has changed. Levels are read all the time, so what they depend on is kept.</summary>
    public void InitSyncList()
    {
        HeroDataList =
        [
            .. _HeroMsgData.CrystalGuardHeroId.Select(HeroSys.GetInstance().GetHeroDataByHeroId)
                .OrderBy(static guard => guard?.RawLevel ?? int.MaxValue).ThenBy(static guard => guard?.RawBreakLv),
        ];
        _placed.Clear();
        foreach (var place in Slots)
        {
            UpdateHeroSync(place.HeroId, true);
        }
    }

    /// <summary>Whether a hero shares the guards' level.</summary>
    public void UpdateHeroSync(int HeroId, bool sync)
    {
        if (sync)
        {
            _placed.Add(HeroId);
            return;
        }
        _placed.Remove(HeroId);
    }

    /// <summary>The level that the lowest guard lends to the others; 0 without any guard.</summary>
    public ushort GetSyncLevel() => HeroDataList.FirstOrDefault()?.RawLevel ?? 0;

    /// <summary>His breakthrough.</summary>
    public int GetSyncBreakLv() => HeroDataList.FirstOrDefault()?.RawBreakLv ?? 0;

    public RESONANCE_SLOT? GetSlotData(int Slot) => _HeroMsgData.ResonanceSlotData.FirstOrDefault(place => place.Slot == Slot);

    public bool HasSync(int HeroId) => HeroId > 0 && _placed.Contains(HeroId);

    /// <summary>He may have a place: he is no guard, has none yet, and isn't only a guest.</summary>
    public bool CanSync(int HeroId) =>
        !HasSync(HeroId) && !_HeroMsgData.CrystalGuardHeroId.Contains(HeroId) && !HeroData.IsLent(HeroId);

    /// <summary>The player can pay for the next place.</summary>
    public bool CheckCanUnlock() =>
        PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.共鸣水晶) && NextPrice is { } price
        && PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)price.ResType] >= price.ResNum;

    public void RequestPutSlot(int HeroId, int Slot) => Send(new MSG_REQUEST_PUT_RESONANCE_SLOT { HeroId = HeroId, Slot = Slot });

    public void RequestRemoveSlot(int HeroId, int Slot) => Send(new MSG_REQUEST_REMOVE_RESONANCE_SLOT { HeroId = HeroId, Slot = Slot });

    /// <summary>Ends the rest of a place, for gems.</summary>
    public void RequestResetSlot(int Slot) => SendOnce<MSG_RESP_RESET_RESONANCE_SLOT>(new MSG_REQUEST_RESET_RESONANCE_SLOT { Slot = Slot });

    public void RequestUnlockSlot(int Slot) => SendOnce<MSG_RESP_UNLOCK_RESONANCE_SLOT>(new MSG_REQUEST_UNLOCK_RESONANCE_SLOT { Slot = Slot });

    /// <summary>His place is free at once.</summary>
    private void RemoveSlotDataByHeroId(int HeroId)
    {
        if (Slots.FirstOrDefault(place => place.HeroId == HeroId) is { } place)
        {
            (place.HeroId, place.Cd) = (0, 0);
            UpdateHeroSync(HeroId, false);
        }
    }

    private void Answer(SysMessageTypes kind, int code, int slot, Action<RESONANCE_SLOT> change, object? payload = null)
    {
        if (code != 0)
        {
            HeroRefusals.Show(code, "resonance");
        }
        else if (GetSlotData(slot) is { } place)
        {
            change(place);
            InitSyncList();
        }
        Post(kind, code, payload);
    }

    private void ON_MSG_RESP_PUT_RESONANCE_SLOT(MSG_RESP_PUT_RESONANCE_SLOT reply) =>
        Answer(SysMessageTypes.SMT_HeroSync_Put, reply.RetCode, reply.Slot, place => (place.HeroId, place.Cd) = (reply.HeroId, 0), reply.HeroId);

    private void ON_MSG_RESP_REMOVE_RESONANCE_SLOT(MSG_RESP_REMOVE_RESONANCE_SLOT reply) =>
        Answer(SysMessageTypes.SMT_HeroSync_Remove, reply.RetCode, reply.Slot, place => (place.HeroId, place.Cd) = (0, reply.Cd));

    private void ON_MSG_RESP_RESET_RESONANCE_SLOT(MSG_RESP_RESET_RESONANCE_SLOT reply) =>
        Answer(SysMessageTypes.SMT_HeroSync_Reset, reply.RetCode, reply.Slot, place => place.Cd = reply.Cd);

    private void ON_MSG_RESP_UNLOCK_RESONANCE_SLOT(MSG_RESP_UNLOCK_RESONANCE_SLOT reply)
    {
        if (reply.RetCode == 0)
        {
            _HeroMsgData.ResonanceSlotData.Add(new RESONANCE_SLOT { Slot = reply.Slot });
            _HeroMsgData.MaxResonanceSlot++;
        }
        Answer(SysMessageTypes.SMT_HeroSync_Unlock, reply.RetCode, reply.Slot, static _ => { });
    }

    /// <summary>Whoever has become a guard has left his place.</summary>
    private void ON_MSG_NOTICE_UPDATE_CRYSTAL_GUARD(MSG_NOTICE_UPDATE_CRYSTAL_GUARD notice)
    {
        _HeroMsgData.CrystalGuardHeroId.Clear();
        _HeroMsgData.CrystalGuardHeroId.Add(notice.CrystalGuardHeroId);
        foreach (var hero in notice.RemoveResonanceSlotHeroId)
        {
            RemoveSlotDataByHeroId(hero);
        }
        InitSyncList();
        Post(SysMessageTypes.SMT_HeroSync_Refresh, 0);
    }
}
