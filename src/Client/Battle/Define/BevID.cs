namespace Vantor.Battle.Define;

/// <summary>
/// Ids that the client itself uses: of behaviours, and of models for effects, rings and bars. A behaviour is a graph of nodes that shows something in a
/// battle, such as a death.
/// </summary>
public static partial class BevID
{
    /// <summary>The category of the common behaviours.</summary>
    public const string COMMON = "common";
    /// <summary>The category of the behaviours of players' spells. The battle rules have no spells yet.</summary>
    public const string RUNE = "Rune";

    // Behaviours.
    public const int Hero_Birth = 200; // a hero of any player enters the field
    public const int Hero_Death = 201;
    public const int Hero_Landing = 204; // the player has chosen where a hero lands; the hero enters the field soon after
    public const int LockTargetEft = 208; // marks the target that a hero has chosen
    public const int RebirthAction = 2270; // a fallen unit revives
    public const int Hero_Return = 203; // a hero leaves the field without having been beaten
    public const int Hero_Skill = 3027; // a light below a hero who uses a skill
    public const int OnCollide_CameraEft = 100; // the camera shakes when islands collide
    public const int CamGazeTo = 99; // the camera moves to an entity

    // Behaviours that make a small (1x1), medium (2x2) or large (3x3) building look damaged, at 90 % and at 50 % of its health.
    public const int Damage_1x1_90 = 106;
    public const int Damage_2x2_90 = 107;
    public const int Damage_3x3_90 = 108;
    public const int Damage_1x1_50 = 109;
    public const int Damage_2x2_50 = 110;
    public const int Damage_3x3_50 = 111;

    // Effects, by their ids in the table of models.
    public const int Universal_Num = 38; // all numbers for damage and healing
    public const int HpBar_Hero_Enemy = 1182;
    public const int HpBar_Hero_Owner = 1183;
    public const int HpBar_Building_Enemy = 1136;
    public const int HpBar_Building_Owner = 1137;
    public const int HpBar_Soldier_Enemy = 1138;
    public const int HpBar_Soldier_Owner = 1139;
    public const int Hero_Base = 1128; // marks a place for one of the player's heroes in the arena
    public const int Enemy_Base = 1129; // marks a place for an opponent's hero in the arena
    public const int Arena_Field = 1130; // the ground of the arena
    public const int Full_Energy_Eft = 1151; // on the card of a hero who can use the skill
    public const int Card_Resurrection_Eft = 1178; // a fallen hero can be sent again
    public const int Card_Selectable_Eft = 1179; // the player can send the hero
    public const int Card_SkillBurst_Eft = 39; // the hero uses a skill
    public const int Hero_Drag_Eft = 1187; // below a hero whom the player drags onto the field
    public const int Player_Camp_Ring = 1152; // the ring below heroes and soldiers
    public const int Enemy_Camp_Ring = 1153;
    public const int Rune_Range_Tint = 1127; // despite its name, shows the range of a hero's skill while the player drags the hero's card
    public const int BootBGActor = 1132; // the ground of practice battles
}
