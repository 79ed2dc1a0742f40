using EquipMsg;
using HeroMsg;
using SoldierMsg;
using Vantor.Sys.Equipment;
using Vantor.Sys.Solider;

namespace Vantor.Tests.Items;

/// <summary>Tests the equipment and soldiers that the server sends. The game has neither yet, so the tests register their systems.</summary>
public sealed class EquipmentTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Equipment_stacks_and_can_be_worn_by_heroes()
    {
        var equipment = EquipmentSys.GetInstance();
        equipment.RegisterMessageCallback();
        const int hero = 2001;

        // BindedId is the number of a single piece, or 0 for pieces that stack. The client's key has the id in the upper
        // 32 bits and BindedId in the lower ones.
        const ulong stackedKey = 7ul << 32;
        const ulong singleKey = stackedKey + 3;
        var (stacked, single) = (new EQUIP_KEY { Id = 7 }, new EQUIP_KEY { Id = 7, BindedId = 3 });
        _game.Server!.Game.Send(new MSG_NOTICE_ADD_EQUIP { Data = { new EQUIP_INFO { EquipId = stacked, Amount = 5 }, new EQUIP_INFO { EquipId = single, Amount = 1 } } });
        _game.Server.Game.Send(new MSG_NOTICE_ADD_EQUIP { Data = { new EQUIP_INFO { EquipId = stacked, Amount = 3 } } });
        _game.Until(() => equipment.GetEquipData(stackedKey)?.EquipData.Amount == 8);
        Assert.Equal(2, equipment.GetEquipDataList().Count);
        var piece = equipment.GetEquipData(singleKey)!;
        _game.Server.Game.Send(new MSG_NOTICE_UPDATE_EQUIP { Data = { new EQUIP_INFO { EquipId = single, Amount = 1, Level = 2 } } });
        _game.Until(() => piece.EquipData.Level == 2, "the new level");

        _game.Server.Game.Send(new MSG_RESP_DRESS_EQUIP { HeroId = hero, Slot = 1, Id = single });
        _game.Until(() => equipment.GetHeroEquip(hero).GetValueOrDefault(1) == singleKey);
        _game.Server.Game.Send(new MSG_RESP_UNDRESS_EQUIP { RetCode = 12, HeroId = hero, Slot = 1 }); // refused, so the hero keeps the piece
        _game.Server.Game.Send(new MSG_NOTICE_REMOVE_EQUIP { Data = { new EQUIP_AMOUNT { Id = stacked, Amount = 8 } } });
        _game.Until(() => equipment.GetEquipDataList().Count == 1);
        Assert.NotEmpty(equipment.GetHeroEquip(hero));

        // The HERO_INFO replaces everything that the hero wears. The hero keeps the new piece although the player's inventory is then empty.
        equipment.AddHeroEqiup(new HERO_INFO { HeroId = hero, Equip = { [4] = new EquipSlotEntry { EquipId = 7, EquipBindedId = 3 } } });
        _game.Server.Game.Send(new MSG_RESP_EQUIP_INVENTORY_LOAD());
        _game.Until(() => equipment.GetEquipDataList().Count == 0);
        Assert.Equal([new(4, singleKey)], equipment.GetHeroEquip(hero));
    }

    [Fact]
    public void Finished_soldier_upgrade_is_reported_to_the_server_once()
    {
        var soldiers = SoliderSys.GetInstance();
        soldiers.RegisterMessageCallback();
        var reportCount = 0;
        _game.Server!.Game.Received += (kind, _) => Interlocked.Add(ref reportCount, kind == MsgTypes._MSG_REQUEST_SOLDIER_LEVEL_UP_COMPLETE ? 1 : 0);
        var end = (long)Sys.SysMgr.GetInstance().ServerTime_Second + 5;
        _game.Server.Game.Send(new MSG_NOTICE_ADD_SOLDIER { Data = { new SOLDIER_INFO { HeroId = 60001, Level = 1, UpgradeEndTime = end }, new SOLDIER_INFO { HeroId = 60002 } } });
        _game.Until(() => soldiers.GetSoliderDataBySoldierId(60002) != null);
        var soldier = Assert.Single(soldiers.GetSoliderList()); // the other soldier has level 0, and is not listed
        Assert.InRange(soldier.GetLeftUpgradeTime(), 1, 5);

        _game.Pass(8);
        _game.Until(() => reportCount > 0);
        _game.Pass(3);
        Assert.Equal((2, 0UL, 1), (soldier.Star, soldier.UpgradeTime, reportCount)); // Star is the soldier's level
    }
}
