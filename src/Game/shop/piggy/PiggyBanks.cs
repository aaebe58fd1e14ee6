namespace kwb.UI.NewPiggyBank;

/// <summary>What the piggy bank's screens share.</summary>
public static class PiggyBanks
{
    /// <summary>With this bank bought or run out, there are no more.</summary>
    public const int LastPack = 30001504;

    public static bool IsOneLeft => Prefs.Player.GetInt(PiggyBankPopup.UNLOCK_ALL_PIGGY_BANK) != 1;

    public static PiggyBankUserData? Current =>
        GameDataManager.PiggyBankUserResponse?.PiggyBankUserDataConfig?.FirstOrDefault();

    extension(PiggyBankUserData bank)
    {
        public bool IsFull => bank.CurrentGem >= bank.MaxGem && bank.CurrentProgress >= 100;

        /// <summary>In Unix seconds: a full bank is sold for one day after its expiry.</summary>
        public long SoldUntil => (bank.ExpiryDate ?? 0) + Period.DaySeconds;

        public string SizeLetter =>
            bank.MaxGem switch
            {
                < 1000 => "S",
                < 2400 => "M",
                < 5000 => "L",
                _ => "XL",
            };
    }

    public static void Fetch(Component screen, Action? next = null, Action? failed = null)
    {
        Protocol_Set.Protocol_PiggyBank_Request(
            answer =>
            {
                Store(answer.PiggyBankUserDataConfig?.FirstOrDefault());
                GoOn(next);
            },
            () => GoOn(failed)
        );

        void GoOn(Action? then)
        {
            if (screen.IsAlive())
                then?.Invoke();
        }
    }

    /// <summary>Makes a bank the player's, and shows it on the home screen. Null when none follows.</summary>
    public static void Store(PiggyBankUserData? bank)
    {
        if (bank is null && Current?.PackId == LastPack)
            Prefs.Player.SetInt(PiggyBankPopup.UNLOCK_ALL_PIGGY_BANK, 1);
        // A victory's pig leads to the bank that it showed, and not, days later, to the next.
        if (bank?.PackId != Current?.PackId)
            PlayerDataPrefabs.OpenPiggyBankEndGame = false;
        GameDataManager.PiggyBankUserResponse = new() { PiggyBankUserDataConfig = bank is null ? [] : [bank] };
        if (bank is not null)
            Lobby?.mainGameUI.OnCheckNotificationPiggyBank(bank);
    }
}
