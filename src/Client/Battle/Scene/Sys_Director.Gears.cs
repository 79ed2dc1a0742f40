using Vantor.Render;

namespace Vantor.Battle;

/// <content>
/// Hides small parts of effects in battles of several players against monsters. When the camera rises, those on the layer "Gear_H" disappear first, then
/// also those on "Gear_M". Below the highest graphics quality, those on "Gear_H" are never shown. The levels of detail are called gears.
/// </content>
public sealed partial class Sys_Director
{
    // The gears, from the fewest visible parts to all.
    private const int _noSmallParts = 1;
    private const int _noSmallestParts = 2;
    private const int _allEffects = 3;

    private const string _smallestPartsLayer = "Gear_H";
    private const string _smallPartsLayer = "Gear_M";

    /// <summary>The gear that was applied last, such as <see cref="_allEffects"/>; 0 for none.</summary>
    private int m_EffectGear;

    /// <summary>Gives the layers their numbers. Called when the game starts.</summary>
    public static void DefineEffectLayers()
    {
        Layers.Define(20, _smallestPartsLayer);
        Layers.Define(21, _smallPartsLayer);
    }

    private void OnCameraZoom(BattleMessageEnum.OnCameraZoom message)
    {
        SaveCamHeight(message.posY);
        SetEffectGear((int)message.posY);
    }

    /// <summary>Hides more small parts of effects the higher the camera is.</summary>
    private void SetEffectGear(int cameraHeight)
    {
        const int farHeight = 85;
        const int middleHeight = 65;
        if (comp_Data?.Kind.Process != E_ProcessType.M_PVE)
        {
            ShowEffects(_allEffects);
        }
        else if (cameraHeight > farHeight)
        {
            ShowEffects(_noSmallParts);
        }
        else
        {
            var hidesSmallest = cameraHeight > middleHeight || QualitySettingMgr.singleton.GetQualityLevel() != EQualityLevel.HIGH;
            ShowEffects(hidesSmallest ? _noSmallestParts : _allEffects);
        }
    }

    /// <summary>Shows the small parts of effects that are visible in a gear, and hides the others.</summary>
    /// <param name="gear">The level of detail, such as <see cref="_allEffects"/>.</param>
    private void ShowEffects(int gear)
    {
        var camera = Camera.Main;
        if (camera == null || camera.CullingMask == 0 || gear == m_EffectGear)
        {
            return; // while a full-screen panel is open, CullingMask is 0 and mustn't change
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
