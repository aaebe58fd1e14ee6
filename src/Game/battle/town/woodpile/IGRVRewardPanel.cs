namespace kwb.UI;

/// <summary>The wood pile's offer. It leaves the rest of the screen free, for the hero closes it by walking off.</summary>
public sealed class IGRVRewardPanel : Panel, IPassing
{
    private const int Logs = 10;
    private const float PickupDelay = 1.5f;

    public Label titleRewardWood = null!,
        descriptionRewardWood = null!;
    public Button adsRewardWoodBtn = null!;

    private int valueRewardWood;
    private Node? woodObject;

    public void SetupRewardWood(Node pile, int wood)
    {
        (woodObject, valueRewardWood) = (pile, wood);
        LOCHelper.SetTextAndLOCFont(titleRewardWood, LOCHelper.Format("INGAME_REWARD_WOOD", wood));
        LOCHelper.SetTextAndLOCFont(descriptionRewardWood, LOCHelper.Format("INGAME_REWARD_WOOD_DESCRIPTION", wood));
    }

    public void Close() => Hide();

    public void ADSRewardWood() => GameController.instance.PauseForVideo("ADSRewardWood", Scatter);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        adsRewardWoodBtn.AddListener(ADSRewardWood);
    }

    [Template("Popups/" + nameof(IGRVRewardPanel))]
    private static Node Build() =>
        Ui.Panel<IGRVRewardPanel>(panel =>
            Ui.Window(
                    Ui.Row(
                        Ui.IconFrame("Icons/Wood", Tone.Epic),
                        Ui.Column(
                                Ui.Heading(out panel.titleRewardWood).Left(),
                                Ui.Body(out panel.descriptionRewardWood).Left()
                            )
                            .Gap(4)
                    ),
                    Ui.Button(out panel.adsRewardWoodBtn, "INGAME_REWARD_WOOD_WATCH", "Icons/Video")
                )
                .Width(820)
                .At(Spot.Centre, 0, 430)
                .PopsIn()
                // Else the default would still be to begin the night.
                .Set<Box>(_ => panel.gamepadDefaultSelectable = panel.adsRewardWoodBtn)
        );

    private void Scatter()
    {
        Hide();
        woodObject?.Hide();
        for (var i = 0; i < Logs; i++)
        {
            if (ObjectPooler.SharedInstance.GetPooledObject(PickupTags.Wood)?.Get<WoodPickup>() is not { } log)
                continue;
            log.Position = Battlefield.Hero.Position + Chance.Direction * Chance.Range(3f, 5f);
            log.SetDelayPickup(PickupDelay);
            // What does not divide evenly is spread over the logs.
            log.SetValueRewardWood(valueRewardWood * (i + 1) / Logs - valueRewardWood * i / Logs);
            log.Node.Show();
        }
        LevelManager.Current.SaveBattleData();
    }
}
