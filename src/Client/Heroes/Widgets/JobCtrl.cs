namespace Vantor.UI.Compents.Hero;

/// <summary>The icon of a hero's job, such as warrior.</summary>
public sealed class JobCtrl : HeroAttributeCtrl_Base
{
    /// <param name="id">Id of the job; below 0 for none.</param>
    public override void Show(int id)
    {
        _Id = id;
        ShowImage(id < 0 ? null : UIResourcesMgr.GetInstance().GetJobIcon(id));
    }
}
