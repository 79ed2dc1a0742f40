namespace Vantor.Game.WorldMap;

/// <summary>The name of an NPC, with the NPC's health while monsters attack.</summary>
public sealed class HUD_3D_Npc : HUD_3D_Base
{
    /// <param name="param">Not needed by this label.</param>
    public override void RefreshUI(object? param)
    {
        Controls.ShowNpc(data);
        var attackedNpc = data is SiegeNpcData { state: EUnitState.Attack } npc ? npc : null; // in this state, monsters attack the NPC
        Controls.Get("Health").SetActive(attackedNpc != null);
        Controls.Get<Label>("Txt_Health").Text = attackedNpc == null ? "" : UITools.GetInstance().ShowNumber((ulong)Math.Max(0, attackedNpc.currentHp));
    }

    protected override void OnSecond(float elapsed) => RefreshUI(null);
}
