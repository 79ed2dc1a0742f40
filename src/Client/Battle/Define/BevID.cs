namespace Vantor.Battle.Define;

/// <summary>Ids of the behaviours and effects that the client itself uses.</summary>
public static partial class BevID
{
    /// <summary>The category of the common behaviours. Spells have the category <see cref="RUNE"/>.</summary>
    public const string COMMON = "common";
    public const string RUNE = "Rune";

    // Behaviours.
    public const int Hero_Birth = 200;
    public const int Hero_Death = 201;
    public const int Hero_Landing = 204;
    public const int LockTargetEft = 208;
    public const int RebirthAction = 2270;
    public const int Hero_Return = 203;
    public const int Hero_Skill = 3027;
    public const int OnCollide_CameraEft = 100;
    public const int CamGazeTo = 99;

    // Behaviours of a damaged building, by its size. They begin when only the percentage in the name is left of its health.
    public const int Damage_1x1_90 = 106;
    public const int Damage_2x2_90 = 107;
    public const int Damage_3x3_90 = 108;
    public const int Damage_1x1_50 = 109;
    public const int Damage_2x2_50 = 110;
    public const int Damage_3x3_50 = 111;

    // Effects: the numbers for damage and healing, the health bars, and so on.
    public const int Universal_Num = 38;
    public const int HpBar_Hero_Enemy = 1182;
    public const int HpBar_Hero_Owner = 1183;
    public const int HpBar_Building_Enemy = 1136;
    public const int HpBar_Building_Owner = 1137;
    public const int HpBar_Soldier_Enemy = 1138;
    public const int HpBar_Soldier_Owner = 1139;
    public const int Hero_Base = 1128; // marks a place for one of the player's heroes in the arena
    public const int Enemy_Base = 1129; // marks a place for an opponent's hero in the arena
    public const int Arena_Field = 1130; // the ground of the arena
    public const int Full_Energy_Eft = 1151;
    public const int Card_Resurrection_Eft = 1178;
    public const int Card_Selectable_Eft = 1179;
    public const int Card_SkillBurst_Eft = 39;
    public const int Hero_Drag_Eft = 1187;
    public const int Player_Camp_Ring = 1152;
    public const int Enemy_Camp_Ring = 1153;
    public const int Rune_Range_Tint = 1127;
    public const int BootBGActor = 1132; // the ground of trial battles
}
