using HeroMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of HeroArea for the slots of the resonance crystal. Heroes in a slot fight with the level of a stronger hero. Slots are bought in
/// order. When the player removes a hero, the slot's cooldown begins. The slot can't be used again until the cooldown ends, at the time in <c>Cd</c>.
/// </content>
internal sealed partial class HeroArea
{
    private HeroResonateInfo ResonanceRules => Tables.Get<HeroResonateInfo>();

    private void RegisterResonanceRequests()
    {
        On<MSG_REQUEST_PUT_RESONANCE_SLOT>(request =>
        {
            Send(new MSG_RESP_PUT_RESONANCE_SLOT { RetCode = (int)PutInSlot(request.HeroId, request.Slot), HeroId = request.HeroId, Slot = request.Slot });
            SendPower();
        });
        On<MSG_REQUEST_REMOVE_RESONANCE_SLOT>(request =>
        {
            Send(new MSG_RESP_REMOVE_RESONANCE_SLOT
            {
                RetCode = (int)Remove(request.HeroId, request.Slot),
                HeroId = request.HeroId,
                Slot = request.Slot,
                Cd = FindSlot(request.Slot)?.Cd ?? 0,
            });
            SendPower();
        });
        On<MSG_REQUEST_RESET_RESONANCE_SLOT>(request => Send(new MSG_RESP_RESET_RESONANCE_SLOT { RetCode = (int)EndCooldown(request.Slot), Slot = request.Slot }));
        On<MSG_REQUEST_UNLOCK_RESONANCE_SLOT>(request => Send(new MSG_RESP_UNLOCK_RESONANCE_SLOT { RetCode = (int)OpenSlot(request.Slot), Slot = request.Slot }));
    }

    private RESONANCE_SLOT? FindSlot(int number) => Player.Heroes.ResonanceSlotData.FirstOrDefault(slot => slot.Slot == number);

    private HeroRetCode PutInSlot(int heroId, int number)
    {
        if (Find(heroId) == null)
        {
            return HeroRetCode.Msg_Error_Hero_HeroInvalid;
        }
        if (FindSlot(number) is not { } slot)
        {
            return HeroRetCode.Msg_Error_Hero_Slot_Not_Open;
        }
        var refusal = slot switch
        {
            _ when Player.Heroes.CrystalGuardHeroId.Contains(heroId) => HeroRetCode.Msg_Error_Hero_Crystal_Guard, // these heroes have the highest levels, and need no slot
            _ when Player.Heroes.SlotOf(heroId) != null => HeroRetCode.Msg_Error_Hero_In_Slot,
            { HeroId: > 0 } => HeroRetCode.Msg_Error_Hero_Slot_Not_Empty,
            _ when slot.Cd > Clock.Seconds => HeroRetCode.Msg_Error_Hero_Slot_CD,
            _ => HeroRetCode.Msg_Error_Hero_None,
        };
        if (refusal == HeroRetCode.Msg_Error_Hero_None)
        {
            slot.HeroId = heroId;
            slot.Cd = 0;
        }
        return refusal;
    }

    private HeroRetCode Remove(int heroId, int number)
    {
        if (FindSlot(number) is not { } slot || heroId < 1 || slot.HeroId != heroId)
        {
            return HeroRetCode.Msg_Error_Hero_Not_In_Slot;
        }
        slot.HeroId = 0;
        slot.Cd = Clock.Seconds + ResonanceRules.LeaveCd;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>Ends the cooldown of a slot. Costs gems, unless the cooldown is already over.</summary>
    private HeroRetCode EndCooldown(int number)
    {
        if (FindSlot(number) is not { } slot)
        {
            return HeroRetCode.Msg_Error_Hero_Slot_Not_Open;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, Prices.EndResonanceWait(ResonanceRules.ResPrice, slot.Cd - Clock.Seconds)))
        {
            return HeroRetCode.Msg_Error_Hero_Gem_Not_Enough;
        }
        slot.Cd = 0;
        return HeroRetCode.Msg_Error_Hero_None;
    }

    /// <summary>Sells the next slot. Refuses any other number, so that a repeated request isn't charged twice.</summary>
    private HeroRetCode OpenSlot(int number)
    {
        var heroes = Player.Heroes;
        if (number != heroes.MaxResonanceSlot + 1)
        {
            return HeroRetCode.Msg_Error_Hero_Slot_Open;
        }
        if (ResonanceRules.ResSeatInfoList.ElementAtOrDefault(heroes.MaxResonanceSlot) is not { } price)
        {
            return HeroRetCode.Msg_Error_Hero_Max_Slot;
        }
        if (!Purse.Pay((ResourceType)price.ResType, price.ResNum))
        {
            return HeroRetCode.Msg_Error_Hero_Res_Not_Enough;
        }
        heroes.MaxResonanceSlot++;
        heroes.ResonanceSlotData.Add(new RESONANCE_SLOT { Slot = number });
        return HeroRetCode.Msg_Error_Hero_None;
    }
}
