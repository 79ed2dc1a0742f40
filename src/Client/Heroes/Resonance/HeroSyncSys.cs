using HeroMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Role;

namespace Vantor.Sys.Hero;

/// <summary>
/// The system of the resonance crystal. The five heroes with the highest levels guard it. In battles, heroes in its slots have the level of the weakest
/// guard; in names, this is called "sync".
/// </summary>
public sealed partial class HeroSyncSys : Sys_Singleton<HeroSyncSys>, ISubSys
{
    private readonly HashSet<int> _heroesInSlots = [];
    private MSG_DBSERVER_HEROINFO _HeroMsgData = new();

    /// <summary>The unlocked slots. Cd is the server time in seconds from which a slot can be used again.</summary>
    public IReadOnlyList<RESONANCE_SLOT> Slots => _HeroMsgData.ResonanceSlotData;

    /// <summary>Number of unlocked slots.</summary>
    public int MaxResonanceSlot => _HeroMsgData.MaxResonanceSlot;

    /// <summary>The guards, lowest level first. If the client lacks the data of a guard, the entry is null.</summary>
    public List<HeroData?> HeroDataList { get; private set; } = [];

    /// <summary>Price of the next slot; null if all are unlocked.</summary>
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

    /// <summary>Stores the guards and slots of the crystal, which the server sends at login.</summary>
    public void SetHeroMsgData(MSG_DBSERVER_HEROINFO push)
    {
        _HeroMsgData = push;
        push.MaxResonanceSlot = Math.Clamp(push.MaxResonanceSlot, 0, SchemeMgr.singleton.GetHeroResonateInfoMgr().GetHeroResonateInfo().SumSeat);

        // A server may leave out empty slots.
        var missing = Enumerable.Range(1, push.MaxResonanceSlot).Except(push.ResonanceSlotData.Select(static slot => slot.Slot)).ToList();
        push.ResonanceSlotData.AddRange(missing.Select(static slot => new RESONANCE_SLOT { Slot = slot }));
        InitSyncList();
    }

    /// <summary>Updates the cached guards and slots. Must be called when a slot, a guard or the level of a hero has changed.</summary>
    public void InitSyncList()
    {
        HeroDataList =
        [
            .. _HeroMsgData.CrystalGuardHeroId.Select(HeroSys.GetInstance().GetHeroDataByHeroId)
                .OrderBy(static guard => guard?.RawLevel ?? int.MaxValue).ThenBy(static guard => guard?.RawBreakLv),
        ];
        _heroesInSlots.Clear();
        foreach (var slot in Slots)
        {
            UpdateHeroSync(slot.HeroId, sync: true);
        }
    }

    /// <summary>Sets whether a hero shares the level of the weakest guard.</summary>
    public void UpdateHeroSync(int HeroId, bool sync)
    {
        if (sync)
        {
            _heroesInSlots.Add(HeroId);
            return;
        }
        _heroesInSlots.Remove(HeroId);
    }

    /// <summary>Returns the level of the weakest guard, which the heroes in the slots share; 0 without guards.</summary>
    public ushort GetSyncLevel() => HeroDataList.FirstOrDefault()?.RawLevel ?? 0;

    /// <summary>Returns the breakthrough level of the weakest guard, which the heroes in the slots share; 0 without guards.</summary>
    public int GetSyncBreakLv() => HeroDataList.FirstOrDefault()?.RawBreakLv ?? 0;

    /// <summary>Returns a slot by its number, which starts at 1; null if the slot isn't unlocked.</summary>
    public RESONANCE_SLOT? GetSlotData(int Slot) => _HeroMsgData.ResonanceSlotData.FirstOrDefault(slot => slot.Slot == Slot);

    /// <summary>Whether the hero has a slot.</summary>
    public bool HasSync(int HeroId) => HeroId > 0 && _heroesInSlots.Contains(HeroId);

    /// <summary>Whether a hero can take a slot.</summary>
    public bool CanSync(int HeroId) =>
        !HasSync(HeroId) && !_HeroMsgData.CrystalGuardHeroId.Contains(HeroId) && !Activity_LimitHeroSys.GetInstance().IsLimitHero(HeroId);

    /// <summary>Whether the player can buy the next slot now.</summary>
    public bool CheckCanUnlock() =>
        PlayerSys.GetInstance().CheckFunctionOpened(Feature.ResonanceCrystal) && NextPrice is { } price
        && PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)price.ResType] >= price.ResNum;

    /// <summary>Puts a hero into a slot.</summary>
    public void RequestPutSlot(int HeroId, int Slot) => Send(new MSG_REQUEST_PUT_RESONANCE_SLOT { HeroId = HeroId, Slot = Slot });

    /// <summary>Takes a hero out of a slot, which then can't be used for a while.</summary>
    public void RequestRemoveSlot(int HeroId, int Slot) => Send(new MSG_REQUEST_REMOVE_RESONANCE_SLOT { HeroId = HeroId, Slot = Slot });

    /// <summary>Makes a slot usable again before its time, for gems.</summary>
    public void RequestResetSlot(int Slot) => SendOnce<MSG_RESP_RESET_RESONANCE_SLOT>(new MSG_REQUEST_RESET_RESONANCE_SLOT { Slot = Slot });

    /// <summary>Buys the next slot.</summary>
    public void RequestUnlockSlot(int Slot) => SendOnce<MSG_RESP_UNLOCK_RESONANCE_SLOT>(new MSG_REQUEST_UNLOCK_RESONANCE_SLOT { Slot = Slot });

    /// <summary>Removes a hero from a slot, which can be used again at once.</summary>
    private void RemoveSlotDataByHeroId(int HeroId)
    {
        if (Slots.FirstOrDefault(slot => slot.HeroId == HeroId) is { } slot)
        {
            (slot.HeroId, slot.Cd) = (0, 0);
            UpdateHeroSync(HeroId, sync: false);
        }
    }

    /// <summary>Shows an error or changes the slot, then posts the result to the screens.</summary>
    private void HandleReply(SysMessageTypes kind, int code, int slot, Action<RESONANCE_SLOT> change, object? payload = null)
    {
        if (code != 0)
        {
            HeroRefusals.Show(code, "resonance");
        }
        else if (GetSlotData(slot) is { } slotData)
        {
            change(slotData);
            InitSyncList();
        }
        Post(kind, code, payload);
    }

    private void ON_MSG_RESP_PUT_RESONANCE_SLOT(MSG_RESP_PUT_RESONANCE_SLOT reply) =>
        HandleReply(SysMessageTypes.SMT_HeroSync_Put, reply.RetCode, reply.Slot, slot => (slot.HeroId, slot.Cd) = (reply.HeroId, 0), reply.HeroId);

    private void ON_MSG_RESP_REMOVE_RESONANCE_SLOT(MSG_RESP_REMOVE_RESONANCE_SLOT reply) =>
        HandleReply(SysMessageTypes.SMT_HeroSync_Remove, reply.RetCode, reply.Slot, slot => (slot.HeroId, slot.Cd) = (0, reply.Cd));

    private void ON_MSG_RESP_RESET_RESONANCE_SLOT(MSG_RESP_RESET_RESONANCE_SLOT reply) =>
        HandleReply(SysMessageTypes.SMT_HeroSync_Reset, reply.RetCode, reply.Slot, slot => slot.Cd = reply.Cd);

    private void ON_MSG_RESP_UNLOCK_RESONANCE_SLOT(MSG_RESP_UNLOCK_RESONANCE_SLOT reply)
    {
        if (reply.RetCode == 0)
        {
            _HeroMsgData.ResonanceSlotData.Add(new RESONANCE_SLOT { Slot = reply.Slot });
            _HeroMsgData.MaxResonanceSlot++;
        }
        HandleReply(SysMessageTypes.SMT_HeroSync_Unlock, reply.RetCode, reply.Slot, static _ => { });
    }

    /// <summary>Takes over the new guards. Heroes that have become guards leave their slots.</summary>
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
