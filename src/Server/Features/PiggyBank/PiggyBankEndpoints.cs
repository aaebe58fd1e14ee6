/*
 * Runs a chain of piggy banks, one at a time, each matched to a table row by its Number. Fill adds
 * gems for won waves until the bank is full, StartClock then gives it an expiry, and Buy grants
 * the full amount and moves the player on. Bank finds the one in play by passing over those whose
 * sale has ended, so the code reads through it and not straight from the player.
 */
namespace Duskmere.Server;

/// <summary>Won waves fill the piggy bank. A full one is bought or runs out, and the next takes its place.</summary>
internal static class PiggyBankEndpoints
{
    [Get("piggy_bank")]
    private static PiggyBankUserResponse Read(PlayerCall call) =>
        new() { PiggyBankUserDataConfig = Describe(call) is { } bank ? [bank] : [] };

    [Post("piggy_bank")]
    private static PiggyBankPurchaseData Buy(PlayerCall call, PackOrder order)
    {
        // Refuses when the feature is closed, when no row is left, when the current row has
        // another id, and when the bank is not full.
        if (Current(call) is not { } row || row.Id != order.pack_id || !Bank(call).IsFull(row))
            throw Refusal.NotNow("Only a full piggy bank is for sale.");
        var granted = call.GrantPaid(
            row.Id,
            [Rewards.Line(ResourceType.Gem, row.MaxGems, Rarity.Excellent)],
            SaleEnd(call.EndOf(Bank(call).Expiry, row.OfferHours))
        );
        // The field now points past the bought bank, so the profile and the description that
        // follow show the next one.
        call.Player.PiggyBank = After(Bank(call));
        return new()
        {
            PiggyBankItemLists = new() { BaseRewardDatas = granted, PiggyBankUserData = Describe(call) },
        };
    }

    [OnDeed]
    private static void Fill(PlayerCall call, Deed deed, int amount)
    {
        var bank = Bank(call);
        // The last wave may overshoot: from 490 of 500, 30 more make 520. Describe and Buy use
        // MaxGems for a full bank, so the surplus is not paid.
        if (deed == Deed.WaveWon && Current(call) is { } row && !bank.IsFull(row))
            bank.Saved += amount * row.GemsPerWave;
    }

    [InTown]
    private static void StartClock(PlayerCall call)
    {
        // A bank that filled up elsewhere has no expiry until this runs. Once it is set, IsFull
        // stays true even if the row's numbers change.
        if (Current(call) is { } row && Bank(call) is var bank && bank.IsFull(row))
            bank.Expiry = call.EndOf(bank.Expiry, row.OfferHours);
    }

    private static PiggyBank Bank(PlayerCall call)
    {
        var bank = call.Player.PiggyBank;
        // A bank without an expiry ends the walk. The player's field is not moved, and After
        // reuses a Next that exists, so gems saved in it are found again on later calls.
        while (bank.Expiry != 0 && call.Now >= SaleEnd(bank.Expiry))
            bank = After(bank);
        return bank;
    }

    /// <summary>A full bank is sold for one day after its expiry.</summary>
    private static long SaleEnd(long expiry) => expiry + Period.DaySeconds;

    private static PiggyBank After(PiggyBank bank) => bank.Next ??= new() { Number = bank.Number + 1 };

    /// <summary>Null before the first bank and after the last.</summary>
    private static PiggyBankRow? Current(PlayerCall call) =>
        call.IsOpen(GameFeatureUnlock.UNLOCK_PIGGYBANK)
            ? PiggyBankRow.All(call.Tables).ElementAtOrDefault(Bank(call).Number)
            : null;

    private static PiggyBankUserData? Describe(PlayerCall call)
    {
        if (Current(call) is not { } row)
            return null;
        var bank = Bank(call);
        // With MinGems 100, MaxGems 500 and 200 saved, this is 300, and the progress is 100 * 200
        // / 400 = 50 percent.
        int gems = bank.IsFull(row) ? row.MaxGems : row.MinGems + bank.Saved;
        return new()
        {
            PackId = row.Id,
            Price = new()
            {
                priceType = CostType.IAP,
                priceValue = row.Price,
                priceRarity = Rarity.Normal,
            },
            CurrentGem = gems,
            CurrentProgress = 100f * (gems - row.MinGems) / (row.MaxGems - row.MinGems),
            CurrentValue = ValueOf(gems),
            MinGem = row.MinGems,
            MaxGem = row.MaxGems,
            MinValue = ValueOf(row.MinGems),
            MaxValue = row.Value,
            ExpiryDate = bank.IsFull(row) ? call.EndOf(bank.Expiry, row.OfferHours) : null,
        };

        // The share of the row's value that the gems make up, to one decimal: 300 of 500 gems at a
        // value of 20 give 12.
        float ValueOf(int held) => MathF.Round(row.Value * held / row.MaxGems, 1);
    }
}
