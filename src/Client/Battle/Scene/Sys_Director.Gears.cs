using Vantor.Render;

namespace Vantor.Battle;

/// <content>
/// The part that hides small parts of effects when the camera rises, in battles of several players against monsters. Each height range is called a
/// gear. The first parts to disappear are those on the layer "Gear_H", then also those on "Gear_M".
/// Below the highest graphics quality, these battles hide those on "Gear_H" at every height.
/// </content>
public sealed partial class Sys_Director
{
    // The gears, from the highest camera to the lowest.
    private const int _noSmallParts = 1;
    private const int _noSmallestParts = 2;
    private const int _allEffects = 3;

    private const string _smallestPartsLayer = "Gear_H";
    private const string _smallPartsLayer = "Gear_M";

    /// <summary>The present gear; 0 at first.</summary>
    private int m_EffectGear;

    /// <summary>Gives the layers their numbers. Called when the game starts.</summary>
    public static void DefineGears()
    {
        Layers.Define(20, _smallestPartsLayer);
        Layers.Define(21, _smallPartsLayer);
    }

    private void OnCameraZoom(BattleMessageEnum.OnCameraZoom message)
    {
        SaveCamHeight(message.posY);
        SetEffectGear((int)message.posY);
    }

    private void SetEffectGear(int height)
    {
        const int farHeight = 85;
        const int middleHeight = 65;
        if (comp_Data?.Kind.Process != E_ProcessType.M_PVE)
        {
            ShowEffects(_allEffects);
        }
        else if (height > farHeight)
        {
            ShowEffects(_noSmallParts);
        }
        else
        {
            var hidesSmallest = height > middleHeight || QualitySettingMgr.singleton.GetQualityLevel() != EQualityLevel.HIGH;
            ShowEffects(hidesSmallest ? _noSmallestParts : _allEffects);
        }
    }

    /// <summary>Shows the parts of effects that are visible in a gear, and hides the others.</summary>
    private void ShowEffects(int gear)
    {
        var camera = Camera.Main;
        if (camera == null || camera.CullingMask == 0 || gear == m_EffectGear)
        {
            return; // behind a full-screen panel the camera shows nothing, and gets its former layers back afterwards
        }
        m_EffectGear = gear;
        var visibleParts = gear switch
        {
            _noSmallParts => 0,
            _noSmallestParts => Layers.Mask(_smallPartsLayer),
            _ => Layers.Mask(_smallestPartsLayer, _smallPartsLayer),
        };
        camera.CullingMask = (camera.CullingMask & ~Layers.Mask(_smallestPartsLayer, _smallPartsLayer)) | visibleParts;
    }
}
