using System.Runtime.CompilerServices;

namespace kwb.UI;

/// <summary>A buy button whose face is its price: nothing, a video, something that the player holds, or money.</summary>
public sealed class PriceButton : Component
{
    public Button button = null!;
    public Image icon = null!;
    public Label text = null!;

    /// <summary>On while the price is nothing or a video.</summary>
    public Node badge = null!;

    /// <summary>Under a price in money: what the player has to spend.</summary>
    public Label allowance = null!;

    private PriceData? price;
    private bool isVideo;

    /// <summary>A price in money, in cents.</summary>
    private int money;
    private int? shownAllowance;
    private long? endsAt;

    /// <summary>False for a price in gold, gems or keys of which the player has too few.</summary>
    private bool IsAffordable => price is null || GameDataHelper.GetResourceValue(price) >= price.priceValue;

    /// <summary>To be asked at a tap: who has too little gold or gems is told so, and led to where there is more.</summary>
    public bool CanPay()
    {
        if (!IsAffordable)
            Lobby.shopInsufficientPopup.SetData(price!);
        return IsAffordable;
    }

    /// <param name="packId">The pack whose store price is shown, if the price is money.</param>
    public void Set(PriceData cost, int packId = 0)
    {
        if (cost.priceType == CostType.IAP)
            SetMoney(packId);
        else if (cost.priceType is CostType.Free or CostType.Ads)
        {
            var asksVideo = cost.priceType == CostType.Ads;
            Draw(
                LOCHelper.GetLOCText("GLOBAL_FREE"),
                asksVideo ? VideoMark.Picture : null,
                asksVideo ? Tone.Primary : Tone.Confirm,
                asksVideo ? Payment.Video : Payment.Nothing
            );
            isVideo = asksVideo;
            badge.Tell(cost.priceType.News);
        }
        else
        {
            Draw(UtilityGame.ConvertKMT(cost.priceValue), ShopPriceValue.IconOf(cost), Tone.Confirm);
            price = cost;
            OnFrame();
        }
    }

    public void Set(CostType type, float amount = 0, int packId = 0) =>
        Set(new PriceData { priceType = type, priceValue = amount }, packId);

    /// <summary>A price in something else, such as an event's tokens. The screen itself answers a tap that cannot pay it.</summary>
    public void Set(Sprite? currency, int amount, bool isAffordable)
    {
        Draw(UtilityGame.ConvertKMT(amount), currency, Tone.Confirm);
        ShowAffordable(isAffordable);
    }

    public bool IsMoney => allowance.Node.ActiveSelf;

    public void SetMoney(int packId) => SetMoney(IAPManager.Instance.FindIapPack_Price(packId));

    public void SetMoney(string storePrice)
    {
        Draw(storePrice, null, Tone.Accent, Payment.Money);
        allowance.Node.Show();
        money = StorePurchases.CentsIn(storePrice);
        OnFrame();
    }

    /// <summary>Greys the button and takes no taps, until a price is set.</summary>
    public void SetSold(string key = "UI_SOLD_OUT")
    {
        Draw(LOCHelper.GetLOCText(key), null, Tone.Muted);
        button.Interactable = false;
    }

    /// <summary>For what is on offer until a moment, in Unix seconds: from then on it has no price, and the button says so.</summary>
    public void Until(long end) => endsAt = end;

    protected override void OnFrame()
    {
        if (Clock.UnixSeconds >= endsAt)
            SetSold("UI_ENDED");
        if (price is not null)
            ShowAffordable(IsAffordable);
        if (isVideo)
            icon.Sprite = VideoMark.Picture;
        if (!IsMoney || shownAllowance == GameDataManager.Allowance)
            return;
        shownAllowance = GameDataManager.Allowance;
        allowance.Text = LOCHelper.Format("UI_PLAY_MONEY", StorePurchases.Written(GameDataManager.Allowance));
        ShowAffordable(money <= GameDataManager.Allowance, Tone.Accent);
    }

    private void ShowAffordable(bool isAffordable, Tone tone = Tone.Confirm)
    {
        button.ShowAffordable(isAffordable, tone);
        text.Color = isAffordable ? Color.White : Theme.ColorOf(Tone.Pink);
    }

    private void Draw(string words, Sprite? picture, Tone tone, string? cost = null)
    {
        (price, isVideo, endsAt) = (null, false, null);
        (text.Text, text.Color, icon.Sprite) = (words, Color.White, picture);
        button.SetTone(tone);
        (button.Interactable, button.Cost) = (true, cost ?? picture?.Id ?? Payment.Nothing);
        icon.Node.SetActive(picture is not null);
        badge.Hide();
        allowance.Node.Hide();
        shownAllowance = null;
    }

    public static Node Build(out PriceButton price, [CallerArgumentExpression(nameof(price))] string field = "")
    {
        var made = price = new();
        var face = Ui.Column(
            Ui.Row(Ui.Icon(out made.icon, size: 60), Ui.Number(out made.text).TextScale(1.23f)).Gap(8),
            Ui.Number(out made.allowance).TextScale(0.75f).Hidden()
        );
        var node = Ui.Button(out made.button, Tone.Confirm, face.Gap(-8), field)
            .Pad(new Padding(14, 0, 14, 10))
            .With(Ui.Badge(out made.badge))
            .With(made);
        made.button.Price = made.text;
        return node;
    }

    /// <summary>One of several, on a card or in a list.</summary>
    public static Node OnCard(
        out PriceButton price,
        float width = 320,
        [CallerArgumentExpression(nameof(price))] string field = ""
    ) => Build(out price, field).Size(width, 116).TextScale(0.9f);
}
