namespace Vantor.Battle.Define;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class BevID
{
    // Behaviours that show a buff. Three names are wrong: 203 shows a hero who leaves the field, 204 a hero who lands, and 205 doesn't exist.
    public const int EBaseBuff_Dizzy = 202;
    public const int EBaseBuff_Imprison = 207;
    public const int EBaseBuff_AtkPowerUp = 203;
    public const int EBaseBuff_ReduceDamage = 204;
    public const int EBaseBuff_CritPowerUp = 205;
    public const int EBaseBuff_DragLockTargetEft = 209; // no buff: marks the target while the player drags a hero's card
    public const int EBaseBuff_Stealth = 211;

    // Effects that show damage and healing as numbers above units, by their ids in the table of models.
    public const int Caster_Num = 30;
    public const int Receive_Num = 31;
    public const int Recover_Num = 32;
    public const int Critial_Num = 33;
    public const int Ios_Num = 37; // the same effect as Receive_Num
}
