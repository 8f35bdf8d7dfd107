import type { VynCurrency } from '../../vyn/vyn';

/** Lets a currency counter count up while icons fly to it. This is only display: the amount is booked at the end. */
export class CountUp {
  private arrived = 0;
  private shown = 0;

  constructor(
    private readonly currency: VynCurrency.BaseCurrency,
    private amount: number,
    private readonly icons: number,
  ) {}

  add(): void {
    this.arrived += 1;
    this.show(Math.round((this.amount * this.arrived) / this.icons));
  }

  /** Shows the booked amount again, from now on. */
  end(): void {
    this.amount = 0;
    this.show(0);
  }

  private show(amount: number): void {
    this.currency.showAhead(amount - this.shown);
    this.shown = amount;
  }
}
