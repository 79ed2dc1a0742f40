namespace Vantor.UI.Role;

public enum SortHeroType_Enum
{
    SortLevel = 0,
    SortQuality = 1,
    SortStart = 2,
}
