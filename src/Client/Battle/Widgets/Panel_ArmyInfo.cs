namespace Vantor.Battle.Widgets;

/// <summary>The panel above an entity: its health and, if the panel's model has them, energy, level and quality.</summary>
[ForContent]
public sealed class Panel_ArmyInfo : Component
{
    private float _lastCameraHeight;
    private bool _isOfBuilding;
    private SpriteRenderer? img_Quality;
    private WorldText? txt_Lv;
    private Transform? pnl_LV;

    /// <summary>The health bar; null if the model has none.</summary>
    public PowerBarRenderer? hpBar { get; private set; }

    /// <summary>The bar for the entity's energy; null if the model has none.</summary>
    public PowerBarRenderer? mpBar { get; private set; }

    /// <summary>Returns the scale of the panel for a camera at this height.</summary>
    public static float GetZoomScale(float height) => (height * 0.02f) - 0.1f;

    /// <param name="core">Whether the entity is a boss: a hero whom the attackers must defeat like a core.</param>
    public void Init(E_Entity eEntity, bool core)
    {
        _isOfBuilding = eEntity == E_Entity.Build;
        hpBar = Transform.DeepFindComponent<PowerBarRenderer>("img_HPbar");
        mpBar = Transform.DeepFindComponent<PowerBarRenderer>("img_MPbar");
        img_Quality = Transform.DeepFindComponent<SpriteRenderer>("img_Quality");
        txt_Lv = Transform.DeepFindComponent<WorldText>("txt_Lv");
        pnl_LV = Transform.DeepFindChild("pnl_LV");
        img_Quality.IfThere(picture => picture.Owner.SetActive(!core));
        hpBar.IfThere(bar => bar.onCurPowerRunOut = OnCurPowerRunOut);
        mpBar.IfThere(static bar => bar.m_ShowReduceAnim = false);
    }

    /// <summary>Hides the panel when the entity has lost all health.</summary>
    public void OnCurPowerRunOut() => SetActive(false);

    public void SetActive(bool active) => Owner.SetActive(active);

    public void SetQualitySprite(int quality) =>
        img_Quality.IfThere(picture => picture.Sprite = UIResourcesMgr.GetInstance().GetHeroQuality(quality, QualityItemType.Block));

    /// <summary>Shows the level of a building, or the number of a hero's stars.</summary>
    public void SetLevelText(int level) => txt_Lv.IfThere(text => text.Text = level.ToString());

    public void SetLevelPanelActive(bool active) => pnl_LV.IfThere(panel => panel.Owner.SetActive(active));

    /// <summary>Sets the scale for a camera at this height. The models of heroes also grow with the height, so their panels are scaled less.</summary>
    public void SetPnlScale(float height) => Transform.LocalScale = new Vector3(GetZoomScale(height) / (_isOfBuilding ? 1 : BattleLook.ExtraHeroScale(height)));

    /// <summary>Makes the next frame set the scale, because a panel from the pool can have an old one.</summary>
    protected override void Activated() => _lastCameraHeight = 0;

    protected override void LateFrame()
    {
        const float minHeightChange = 0.5f; // smaller movements of the camera don't change the scale
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.SETTLEMENT)
        {
            Transform.LocalScale = Vector3.Zero; // hides the panel after the battle, because the screen with the result is transparent
        }
        else if (Camera.Main is var camera && camera != null)
        {
            Transform.Rotation = camera.Transform.Rotation;
            if (MathF.Abs(camera.Transform.Position.Y - _lastCameraHeight) > minHeightChange)
            {
                SetPnlScale(_lastCameraHeight = camera.Transform.Position.Y);
            }
        }
    }
}
