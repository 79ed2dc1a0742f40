using EquipMsg;
using HeroMsg;

namespace Vantor.Sys.Equipment;

/// <summary>The player's equipment, and what each hero wears. The system isn't registered yet, because no screen shows equipment.</summary>
public sealed class EquipmentSys : Sys_Singleton<EquipmentSys>, ISubSys
{
    private readonly Dictionary<ulong, EQUIP_Data> EquipDataList = [];

    /// <summary>Keys of the pieces that each hero wears, by hero and slot.</summary>
    private readonly Dictionary<int, Dictionary<int, ulong>> HeroEquipList = [];

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_EQUIP_INVENTORY_LOAD.Parser, ON_MSG_RESP_EQUIP_INVENTORY_LOAD);
        Hear(MSG_NOTICE_ADD_EQUIP.Parser, ON_MSG_NOTICE_ADD_EQUIP);
        Hear(MSG_NOTICE_REMOVE_EQUIP.Parser, ON_MSG_NOTICE_REMOVE_EQUIP);
        Hear(MSG_NOTICE_UPDATE_EQUIP.Parser, ON_MSG_NOTICE_UPDATE_EQUIP);
        Hear(MSG_RESP_DRESS_EQUIP.Parser, ON_MSG_RESP_DRESS_EQUIP);
        Hear(MSG_RESP_UNDRESS_EQUIP.Parser, ON_MSG_RESP_UNDRESS_EQUIP);
        Hear(MSG_RESP_ENHANCEMENTS_EQUIP.Parser, ON_MSG_RESP_ENHANCEMENTS_EQUIP);
    }

    /// <summary>Removes all pieces. What the heroes wear is kept: the server sends it with the heroes.</summary>
    public void Clear() => EquipDataList.Clear();

    public void RequestLoad() => Send(new MSG_REQUEST_EQUIP_INVENTORY_LOAD());

    /// <summary>Asks the server to put a piece on a hero. Does nothing if the player doesn't have the piece.</summary>
    public void RequestDress(int HeroId, int Slot, ulong Key)
    {
        if (GetEquipData(Key) is { } piece)
        {
            Send(new MSG_REQUEST_DRESS_EQUIP { HeroId = (uint)HeroId, Slot = (uint)Slot, Id = piece.EquipData.EquipId });
        }
    }

    public void RequestUnDress(int HeroId, int Slot) => Send(new MSG_REQUEST_UNDRESS_EQUIP { HeroId = (uint)HeroId, Slot = (uint)Slot });

    /// <summary>
    /// Returns the key of a piece. <paramref name="Id"/> is its kind. <paramref name="BindedId"/> tells pieces of a kind apart, or is 0 if they stack.
    /// </summary>
    public static ulong GetEquipKey(uint Id, uint BindedId) => ((ulong)Id << 32) | BindedId;

    public static ulong GetEquipKey(EQUIP_KEY Key) => GetEquipKey(Key.Id, Key.BindedId);

    /// <summary>Returns all pieces, sorted by kind.</summary>
    public List<EQUIP_Data> GetEquipDataList() => [.. EquipDataList.Values.OrderBy(static piece => piece.EquipData.EquipId.Id)];

    public EQUIP_Data? GetEquipData(ulong Key) => EquipDataList.GetValueOrDefault(Key);

    /// <summary>Returns the keys of the pieces that a hero wears, by slot.</summary>
    public Dictionary<int, ulong> GetHeroEquip(int HeroId)
    {
        if (!HeroEquipList.TryGetValue(HeroId, out var worn))
        {
            HeroEquipList[HeroId] = worn = [];
        }
        return worn;
    }

    /// <summary>Replaces what a hero wears by the server's data.</summary>
    public void AddHeroEqiup(HERO_INFO Hero) =>
        HeroEquipList[Hero.HeroId] = Hero.Equip.ToDictionary(static slot => slot.Key, static slot => GetEquipKey(slot.Value.EquipId, slot.Value.EquipBindedId));

    /// <summary>Adds a piece. If there already is a piece with this key, replaces it.</summary>
    public void AddEquip(EQUIP_INFO info)
    {
        var piece = new EQUIP_Data(info);
        EquipDataList[piece.Key] = piece;
    }

    public void RemoveEquip(ulong Key) => EquipDataList.Remove(Key);

    /// <summary>Replaces the data of a piece. Does nothing if the player doesn't have it.</summary>
    public void UpdateEquip(EQUIP_INFO info)
    {
        if (GetEquipData(GetEquipKey(info.EquipId)) is { } piece)
        {
            piece.EquipData = info;
        }
    }

    /// <summary>Returns the number that is posted with an answer: the slot, or the negated error code.</summary>
    private static int ResultOf(int code, uint slot) => code == 0 ? (int)slot : -code;

    private void ON_MSG_RESP_EQUIP_INVENTORY_LOAD(MSG_RESP_EQUIP_INVENTORY_LOAD reply)
    {
        Clear();
        foreach (var piece in reply.Inventory)
        {
            AddEquip(piece);
        }
        Post(SysMessageTypes.SMT_HeroEquip_Load);
    }

    private void ON_MSG_NOTICE_ADD_EQUIP(MSG_NOTICE_ADD_EQUIP notice)
    {
        foreach (var piece in notice.Data)
        {
            if (piece.EquipId.BindedId == 0 && GetEquipData(GetEquipKey(piece.EquipId)) is { } owned)
            {
                owned.EquipData.Amount += piece.Amount;
                continue;
            }
            AddEquip(piece);
        }
        Post(SysMessageTypes.SMT_HeroEquip_Change);
    }

    private void ON_MSG_NOTICE_REMOVE_EQUIP(MSG_NOTICE_REMOVE_EQUIP notice)
    {
        foreach (var removed in notice.Data)
        {
            var key = GetEquipKey(removed.Id);
            if (GetEquipData(key) is { } owned && owned.EquipData.Amount > removed.Amount)
            {
                owned.EquipData.Amount -= removed.Amount;
                continue;
            }
            RemoveEquip(key);
        }
        Post(SysMessageTypes.SMT_HeroEquip_Change);
    }

    private void ON_MSG_NOTICE_UPDATE_EQUIP(MSG_NOTICE_UPDATE_EQUIP notice)
    {
        foreach (var piece in notice.Data)
        {
            UpdateEquip(piece);
        }
        Post(SysMessageTypes.SMT_HeroEquip_Change);
    }

    private void ON_MSG_RESP_DRESS_EQUIP(MSG_RESP_DRESS_EQUIP reply)
    {
        if (reply.RetCode == 0)
        {
            GetHeroEquip((int)reply.HeroId)[(int)reply.Slot] = GetEquipKey(reply.Id);
        }
        Post(SysMessageTypes.SMT_HeroEquip_Dress, ResultOf(reply.RetCode, reply.Slot));
    }

    private void ON_MSG_RESP_UNDRESS_EQUIP(MSG_RESP_UNDRESS_EQUIP reply)
    {
        if (reply.RetCode == 0)
        {
            GetHeroEquip((int)reply.HeroId).Remove((int)reply.Slot);
        }
        Post(SysMessageTypes.SMT_HeroEquip_UnDress, ResultOf(reply.RetCode, reply.Slot));
    }

    private void ON_MSG_RESP_ENHANCEMENTS_EQUIP(MSG_RESP_ENHANCEMENTS_EQUIP reply)
    {
        Post(SysMessageTypes.SMT_HeroEquip_Enhance, ResultOf(reply.RetCode, reply.Slot));
    }

    /// <summary>A piece of equipment, or a stack of equal pieces.</summary>
    public sealed class EQUIP_Data(EQUIP_INFO info)
    {
        public ulong Key { get; } = GetEquipKey(info.EquipId);

        public EQUIP_INFO EquipData { get; internal set; } = info;
    }
}
