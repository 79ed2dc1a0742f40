using HeroMsg;

namespace Vantor.LocalServices;

/// <summary>Heroes and soldiers, and the buildings that heroes guard.</summary>
internal sealed partial class HeroArea : Area
{
    public HeroArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_HERO_BIND_BUILDBASE>(request => Send(new MSG_RESP_HERO_BIND_BUILDBASE
        {
            RetCode = (int)Island.AssignGuard(request.HeroId, request.BaseId),
            HeroId = request.HeroId,
            BaseId = request.BaseId,
        }));
        On<MSG_REQUEST_HERO_UNBIND_BUILDBASE>(request => Send(new MSG_RESP_HERO_UNBIND_BUILDBASE
        {
            RetCode = (int)Island.RemoveGuard(request.HeroId),
            HeroId = request.HeroId,
            BaseId = request.BaseId,
        }));
        RegisterProgressRequests();
        RegisterResonanceRequests();
        RegisterHandbookRequests();
        RegisterRunesRequests();
    }

    public override void Enter()
    {
        // The device's clock may have been ahead when these times were saved.
        foreach (var slot in Player.Heroes.ResonanceSlotData)
        {
            slot.Cd = Clock.LimitToNow(slot.Cd, plusSeconds: ResonanceRules.LeaveCd);
        }
        foreach (var guestHero in Player.Heroes.Data.Where(static hero => hero.IsLimitHero))
        {
            guestHero.ExpireAt = Clock.LimitToNow(guestHero.ExpireAt, plusSeconds: GuestArea.StaySeconds);
        }
        Player.Heroes.ChooseCrystalGuards(); // the guards of the resonance crystal, which are the five heroes with the highest levels
        Send(Player.Heroes);
        Send(Player.Soldiers);
        Send(Player.HeroBases); // whether the flag on each hero camp is raised or lowered
    }
}
