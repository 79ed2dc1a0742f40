namespace Vantor.Battle.Widgets;

/// <summary>
/// What stands over a unit: its health, and for heroes and buildings also energy, level and quality. It looks at the camera, and
/// grows when the camera goes up, so that it can still be read.
/// </summary>
public sealed class Panel_ArmyInfo : Component
{
    private float _height;
    private bool _isOfBuilding;
    private SpriteRenderer? img_Quality;
    private WorldText? txt_Lv;
    private Transform? pnl_LV;

    /// <summary>A part that the model lacks is null.</summary>
    public PowerBarRenderer? hpBar { get; private set; }

    public PowerBarRenderer? mpBar { get; private set; }

    /// <summary>The size of the panel under a camera of this height.</summary>
    public static float GetZoomScale(float height) => (height * 0.02f) - 0.1f;

    /// <param name="core">The unit on which everything depends; its quality doesn't matter.</param>
    public void Init(E_Entity eEntity, bool core)
    {
        _isOfBuilding = eEntity == E_Entity.Build;
        hpBar = Transform.DeepFindComponent<PowerBarRenderer>("img_HPbar");
        mpBar = Transform.DeepFindComponent<PowerBarRenderer>("img_MPbar");
        img_Quality = Transform.DeepFindComponent<SpriteRenderer>("img_Quality");
        txt_Lv = Transform.DeepFindComponent<WorldText>("txt_Lv");
        pnl_LV = Transform.DeepFindChild("pnl_LV");
        img_Quality.Tell(picture => picture.Owner.SetActive(!core));
        hpBar.Tell(bar => bar.onCurPowerRunOut = OnCurPowerRunOut);
        mpBar.Tell(static bar => bar.m_ShowReduceAnim = false);
    }

    public void OnCurPowerRunOut() => SetActive(false);

    public void SetActive(bool active) => Owner.SetActive(active);

    public void SetQualitySprite(int quality) =>
        img_Quality.Tell(picture => picture.Sprite = UIResourcesMgr.GetInstance().GetHeroQuality(quality, QualityItemType.Block));

    public void SetLevelText(int level) => txt_Lv.Tell(text => text.Text = level.ToString());

    public void SetLevelPanelActive(bool active) => pnl_LV.Tell(panel => panel.Owner.SetActive(active));

    /// <summary>A figure has grown with the camera's height already.</summary>
    public void SetPnlScale(float height) => Transform.LocalScale = new Vector3(GetZoomScale(height) / (_isOfBuilding ? 1 : BattleLook.GrowthAt(height)));

    /// <summary>Others may have had it, under another camera.</summary>
    protected override void Activated() => _height = 0;

    protected override void LateFrame()
    {
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.SETTLEMENT)
        {
            Transform.LocalScale = Vector3.Zero; // it would shine through the result
        }
        else if (Camera.Main is var camera && camera != null)
        {
            Transform.Rotation = camera.Transform.Rotation;
            if (MathF.Abs(camera.Transform.Position.Y - _height) > 0.5f)
            {
                SetPnlScale(_height = camera.Transform.Position.Y);
            }
        }
    }
}
