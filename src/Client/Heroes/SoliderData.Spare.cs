namespace Vantor.Sys.Solider.Data;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SoliderData
{
    public int SoliderId
    {
        get => HeroId;
        set => HeroId = value;
    }
}
